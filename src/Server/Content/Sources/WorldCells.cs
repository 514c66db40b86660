namespace Lumora.Server;

/// <summary>What only the sources of the world write into a cell.</summary>
public static class WorldCells
{
    /// <summary>A moment in milliseconds; null for an empty cell.</summary>
    public static long? Time(this SourceRow row, string column, WorldDraft world) => !row.Has(column) ? null
        : SourceTime.TryParse(row.Text(column), world.Today, world.First, out long time) ? time
        : throw row.Wrong(column, "no time such as today-3, week+1 18:00 or 2026-04-09");

    /// <summary>From when until when something is there: on the next of certain days of the week, or between two moments.</summary>
    public static (long? Start, long? End) Window(this SourceRow row, WorldDraft world)
    {
        if (!row.Has("days"))
            return (row.Time("from", world), row.Time("until", world));
        string[] days = row.Words("days");
        foreach (DateOnly day in Enumerable.Range(0, 7).Select(world.Today.AddDays))
            if (days.Contains($"{day.DayOfWeek}"[..3]))
                return (ServerTime.Start(day), ServerTime.Start(day.AddDays(1)));
        throw row.Wrong("days", "no days of the week such as Mon and Tue");
    }

    /// <summary>How often, or how many.</summary>
    public static int Count(this SourceRow row, string column) =>
        row.Number<int>(column) is > 0 and var count ? count : throw row.Wrong(column, "no number above 0");

    /// <summary>The only line of its kind.</summary>
    public static SourceRow Only(this SourceRow[] lines, string column) => lines is [var only] ? only : throw lines[^1].Wrong(column, "as in a line above");

    /// <summary>The code of a line in a table where each group of lines has room for so many.</summary>
    public static short CodeBelow(this SourceRow row, short room) =>
        row.Number<short>("code") is >= 0 and var code && code < room ? code : throw row.Wrong("code", $"none from 0 to {room - 1}");

    public static Formula Formula(this SourceRow row, string column)
    {
        try
        {
            return new(row.Text(column));
        }
        catch (FormatException fault)
        {
            throw row.Wrong(column, $"no formula: {fault.Message}");
        }
    }
}
