namespace Lumora;

/// <summary>The server's commands about the arena.</summary>
public sealed class Arena : ICommand<Arena>
{
    /// <param name="callback">Gets the call.</param>
    /// <param name="code">The arena's row.</param>
    public static NetworkHandler enterArena(Action<NetworkHandler>? callback, short code) => Call(call =>
    {
        if (call.isSucceed)
            UserControl.Me!.isArenaMember = true;
        callback?.Invoke(call);
    }, [code]);

    public static NetworkHandler getRank(Action<NetworkHandler, ArenaWeeklyInfo?>? callback) => Call(callback, name: "getArenaRank");

    /// <summary>Takes what the ended week brings, and leaves the arena.</summary>
    public static NetworkHandler getArenaReward(Action<NetworkHandler, ArenaLeagueReward?>? callback) => Call<ArenaLeagueReward>((call, answer) =>
    {
        if (call.isSucceed)
            UserControl.Me!.isArenaMember = false;
        callback?.Invoke(call, answer);
    });

    public static NetworkHandler getDailyMic(Action<NetworkHandler, DailyMic?>? callback) => Call(callback, ignoreAsset: true);

    public static NetworkHandler getArenaData(Action<NetworkHandler, ArenaBasicInfo?>? callback) => Call(callback, ignoreAsset: true);
}
