namespace Lumora;

/// <summary>Who plays the songs that come with the program.</summary>
public sealed record BandInfo(int Code, string Name, string[] Members)
{
    public static BandInfo[] ReadAll() => BuiltInData.Rows(static () =>
        SourceTable.ReadData("bands").ConvertAll(static row => new BandInfo(row.Number<int>("code"), row.Text("name"), row.Words("members"))).ToArray());
}
