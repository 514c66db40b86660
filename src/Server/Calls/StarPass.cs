namespace Lumora.Server.Calls;

/// <summary>The season pass.</summary>
public sealed class StarPass(Call call)
{
    private readonly Missions missions = new(call);

    public MissionInfo[] getMissionList() => missions.List(MISSION_CATEGORY_TYPE.StarPass_Daily, MISSION_CATEGORY_TYPE.StarPass_Weekly) is { Length: > 0 } open
        ? open
        : throw new Refusal(ResponseCode.NOT_EXISTS_MISSION);

    /// <summary>A mission whose time is over gives nothing, and the game hears that it is done with.</summary>
    public object getMissionReward(long progressId) => new { reward = missions.Claim(progressId) ?? missions.End(progressId) };
}
