namespace Lumora;

/// <summary>The best scores of a song, one for each month of a year in which it was played.</summary>
public class MyRecordList
{
    public MyRecord[] myRecordList = [];
}
