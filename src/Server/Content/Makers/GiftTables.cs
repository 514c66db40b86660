namespace Lumora.Server;

/// <summary>What there is for nothing now and then. The game knows of it only when the next one comes.</summary>
public static class GiftTables
{
    /// <param name="Goods">Null for what is no thing.</param>
    public sealed record Gift(ADType Place, int Hours, Goods? Goods);

    public static void Make(WorldDraft world) => world.Add(SourceTable.Read("gifts").GroupBy(static row => row.Choice<ADType>("place"))
        .Select(static it => (Place: it.Key, Row: it.ToArray().Only("place")))
        .Select(static it => new Gift(it.Place, it.Row.Count("hours"), it.Row.Has("gift") ? it.Row.Goods("gift") : null)));
}
