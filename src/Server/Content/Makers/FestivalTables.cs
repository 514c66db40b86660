namespace Lumora.Server;

/// <summary>What is collected in festivals, and what their boxes cost and hold.</summary>
public static class FestivalTables
{
    /// <summary>What can be in a box. The game does not know it.</summary>
    /// <param name="IsPremium">In which one.</param>
    /// <param name="Chance">Against those of the others in the same box.</param>
    /// <param name="Goods">What it is.</param>
    public sealed record Gift(bool IsPremium, int Chance, Goods Goods);

    public static void Make(WorldDraft world)
    {
        RecordReader<CollectEventData> reader = new(world);
        SourceRow[] choice = [.. SourceTable.Read("festivals")];
        foreach (EventManagementData running in world.Rows<EventManagementData>().Where(static it => it.eventType == EventManagementType.COLLECT))
        {
            CollectEventData festival = reader.Read(choice[(running.eventCode - Recurrence.StarFestival.First) % choice.Length]);
            (festival.code64, festival.titleLocale) = (running.eventCode, running.eventNameLocale);
            world.Add(festival);
        }
        world.Add(SourceTable.Read("boxes")
            .Select(static row => new Gift(row.OneOf("box", "general", "premium") == "premium", row.Number<int>("chance"), row.Goods("gift"))));
    }
}
