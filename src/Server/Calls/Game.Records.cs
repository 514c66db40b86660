namespace Lumora.Server.Calls;

// What the player has reached in earlier months.
public sealed partial class Game
{
    /// <param name="music">The song.</param>
    /// <param name="year">Such as "2026".</param>
    public MyRecordList getMyRecords(short music, string year) => new()
    {
        myRecordList = [.. Records.Months.Where(it => it.musicID == music && it.yearMonth.StartsWith(year, StringComparison.Ordinal))],
    };
}
