namespace Lumora.Server.Calls;

/// <summary>Missions and what they give.</summary>
public sealed class Mission(Call call)
{
    private readonly Missions missions = new(call);

    /// <summary>Those of the day and of the week. No song asks for them: a game that was open for a week can begin anew here.</summary>
    public MissionInfo[] getMissionList()
    {
        if (call.Tables > 0 && call.World.IsOutdated(call.Tables))
            throw new Refusal(ResponseCode.NEED_ASSET_UPDATE);
        return missions.List(MISSION_CATEGORY_TYPE.Daily, MISSION_CATEGORY_TYPE.Weekly);
    }

    /// <summary>Also those of new players and of those who have come back.</summary>
    public MissionInfo[] getEventMissionList()
    {
        MissionInfo[] all = missions.List(MISSION_CATEGORY_TYPE.Event, MISSION_CATEGORY_TYPE.Newbie, MISSION_CATEGORY_TYPE.Comeback);
        missions.TellOpened();
        return all;
    }

    /// <param name="contents">The codes of pictures and movies about songs.</param>
    public IEnumerable<MissionInfo> getContentMissionList(short[] contents) =>
        missions.List(MISSION_CATEGORY_TYPE.MusicContent).Where(it => contents.Contains(it.code));

    public object getMissionReward(long progressId) => new { reward = missions.Claim(progressId) ?? throw new Refusal(ResponseCode.NOT_EXISTS_MISSION) };
}
