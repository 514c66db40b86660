namespace Lumora.Server.Calls;

/// <summary>The season pass.</summary>
public sealed class StarPass(Call call)
{
    private readonly Missions missions = new(call);

    private readonly SeasonPasses passes = new(call);

    public StarPassStateInfo[] getPassStatus()
    {
        // What yesterday's have earned counts.
        missions.List();
        return passes.Current is { Length: > 0 } open ? open : throw new Refusal(ResponseCode.NOT_STARPASS_PERIOD);
    }

    public object getTierReward(int tier, bool premium, int pass) => new { reward = passes.Take(pass, tier, premium) };

    public object getTierRewardAll(int pass) => new { reward = passes.TakeAll(pass) };

    /// <param name="tier">The one that is bought, and all before it.</param>
    /// <param name="pass">Of this season.</param>
    public object buyTier(short tier, int pass) => new { starPassStatus = passes.Buy(pass, tier) };

    public MissionInfo[] getMissionList() => missions.List(MISSION_CATEGORY_TYPE.StarPass_Daily, MISSION_CATEGORY_TYPE.StarPass_Weekly) is { Length: > 0 } open
        ? open
        : throw new Refusal(ResponseCode.NOT_EXISTS_MISSION);

    /// <summary>A mission whose time is over gives nothing, and the game hears that it is done with.</summary>
    public object getMissionReward(long progressId) => new { reward = missions.Claim(progressId) ?? missions.End(progressId) };
}
