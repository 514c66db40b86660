namespace Lumora.Server;

/// <summary>A mission that leads to the choice of a song finds there what it asks for: a source only names the way.</summary>
public static class MissionLinks
{
    private const string Songs = "zr://selectmusic";

    public static void Complete(WorldDraft world)
    {
        IEnumerable<MissionAsset> missions = [.. world.Rows<MissionData>(), .. world.Rows<EventMissionData>(), .. world.Rows<PassMissionData>()];
        foreach (MissionAsset row in missions)
            row.uri = Complete(world, row.uri, row.conditionCode);
        foreach (MusicContentsData row in world.Rows<MusicContentsData>().Where(static it => it.conditionCode is not null))
            row.uri = Complete(world, row.uri, row.conditionCode!.Value)!;
    }

    private static string? Complete(WorldDraft world, string? link, short condition)
    {
        if (link?.Split('?')[0] != Songs)
            return link;
        // The game knows the group of a mission that asks for another one each time.
        string asked = string.Join('&', world.Find<MissionDetailData>(condition)!.Conditions
            .Select(static it => it is { Key: "group", Value: 0 } ? "group={0}" : $"{it.Key}={it.Value}"));
        return asked.Length > 0 ? $"{Songs}?{asked}" : Songs;
    }
}
