namespace Lumora.Server.Calls;

/// <summary>Missions and what they give.</summary>
public sealed class Mission(Call call)
{
    /// <param name="contents">The codes of pictures and movies about songs, as a JSON array.</param>
    public IEnumerable<MissionInfo> getContentMissionList(string contents) => new ContentMissions(call).List(Json.Read<short[]>(contents) ?? []);

    /// <summary>A picture or movie can be taken from then on; that is the whole reward.</summary>
    public object getMissionReward(long progressId)
    {
        new ContentMissions(call).Claim(progressId);
        return new { reward = Array.Empty<RecentProvide>() };
    }
}
