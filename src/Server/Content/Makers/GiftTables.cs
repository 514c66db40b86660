namespace Lumora.Server;

/// <summary>What there is for nothing now and then. The game knows of it only when the next one comes.</summary>
public static class GiftTables
{
    /// <param name="Goods">Null for what is no thing.</param>
    public sealed record Gift(ADType Place, int Hours, Goods? Goods);

    public static void Make(WorldDraft world) => world.Add(SourceTable.Read("gifts").Select(static row
        => new Gift(row.Choice<ADType>("place"), row.Number<int>("hours"), row.Has("gift") ? row.Goods("gift") : null)));
}
