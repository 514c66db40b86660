namespace Lumora.Server.Calls;

/// <summary>Missions and what they give.</summary>
public sealed class Mission(Call call)
{
    /// <param name="contents">The codes of pictures and movies about songs.</param>
    public IEnumerable<MissionInfo> getContentMissionList(short[] contents) => new ContentMissions(call).List(contents);

    /// <summary>A picture or movie can be taken from then on; that is the whole reward.</summary>
    public object getMissionReward(long progressId)
    {
        new ContentMissions(call).Claim(progressId);
        return new { reward = Array.Empty<RecentProvide>() };
    }
}
