namespace Lumora;

/// <summary>The server's commands about missions.</summary>
public sealed class Mission : ICommand<Mission>
{
    private sealed record Reward(List<RecentProvide>? reward);

    /// <param name="callback">Gets the missions of the day and of the week.</param>
    public static NetworkHandler getMissionList(Action<NetworkHandler, List<MissionInfo>?>? callback) => Call(callback);

    /// <param name="callback">Gets the missions of events, of new players and of those who have come back.</param>
    public static NetworkHandler getEventMissionList(Action<NetworkHandler, List<MissionInfo>?>? callback) => Call(callback);

    /// <param name="callback">Gets the missions of these pictures and movies.</param>
    /// <param name="contentsCodeList">They travel as a text.</param>
    public static NetworkHandler getContentMissionList(Action<NetworkHandler, List<MissionInfo>?>? callback, List<short> contentsCodeList)
        => Call(callback, [Json.Write(contentsCodeList)]);

    /// <summary>Claims what a mission of any kind gives.</summary>
    public static NetworkHandler getMissionReward(Action<NetworkHandler, List<RecentProvide>?>? callback, long progressId)
        => Call<Reward>((handle, answer) => callback?.Invoke(handle, answer?.reward), [progressId]);
}
