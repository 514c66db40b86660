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
        RecordReader<CollectEventData> reader = new(world, except: "from");
        List<SourceRow> lines = SourceTable.Read("festivals");
        foreach (Recurrence.Round round in Recurrence.StarFestival.Near(world.Today))
        {
            CollectEventData festival = reader.Read(Recurrence.InTurn(lines, round, world));
            (festival.code64, festival.titleLocale) = (round.Code, world.Find<EventManagementData>(round.Code)!.eventNameLocale);
            world.Add(festival);
        }
        world.Add(SourceTable.Read("boxes")
            .Select(static row => new Gift(row.OneOf("box", "general", "premium") == "premium", row.Number<int>("chance"), row.Goods("gift"))));
    }
}
