namespace Lumora.Server;

/// <summary>What only the sources of the world write into a cell.</summary>
public static class WorldCells
{
    /// <summary>A moment in milliseconds; null for an empty cell.</summary>
    public static long? Time(this SourceRow row, string column, WorldDraft world) => !row.Has(column) ? null
        : SourceTime.TryParse(row.Text(column), world.Today, world.First, out long time) ? time
        : throw row.Wrong(column, "no time such as today-3, week+1 18:00 or 2026-04-09");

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
