namespace Lumora;

/// <summary>The server's commands about season passes.</summary>
public sealed class StarPass : ICommand<StarPass>
{
    private sealed record Reward(List<RecentProvide>? reward);

    private sealed record Purchased(StarPassStateInfo? starPassStatus);

    /// <param name="callback">Gets how far the player is in each pass of now.</param>
    public static NetworkHandler getPassStatus(Action<NetworkHandler, List<StarPassStateInfo>?>? callback) => Call(callback);

    public static NetworkHandler getMissionList(Action<NetworkHandler, List<MissionInfo>?>? callback) => Call(callback);

    public static NetworkHandler getMissionReward(Action<NetworkHandler, List<RecentProvide>?>? callback, long progressId) =>
        Give(callback, nameof(getMissionReward), progressId);

    public static NetworkHandler getTierReward(Action<NetworkHandler, List<RecentProvide>?>? callback, int starpassID, int tier, bool premium)
        => Give(callback, nameof(getTierReward), tier, premium, starpassID);

    /// <summary>Claims all that has been reached.</summary>
    public static NetworkHandler getTierRewardAll(Action<NetworkHandler, List<RecentProvide>?>? callback, int starpassID) =>
        Give(callback, nameof(getTierRewardAll), starpassID);

    /// <param name="callback">Gets how far the player is now.</param>
    /// <param name="starpassID">The pass.</param>
    /// <param name="tier">The highest one that is bought.</param>
    public static NetworkHandler buyTier(Action<NetworkHandler, StarPassStateInfo?>? callback, int starpassID, short tier)
        => Call<Purchased>((handle, answer) => callback?.Invoke(handle, answer?.starPassStatus), [tier, starpassID]);

    private static NetworkHandler Give(Action<NetworkHandler, List<RecentProvide>?>? callback, string name, params object[] paramz)
        => Call<Reward>((handle, answer) => callback?.Invoke(handle, answer?.reward), paramz, name);
}
