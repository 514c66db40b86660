namespace Lumora;

/// <summary>The server's commands about the weekly league.</summary>
public sealed class LeagueWeekly : ICommand<LeagueWeekly>
{
    /// <summary>The player's group as it is now, or as it was when a week has ended whose reward waits.</summary>
    public static NetworkHandler getRank(Action<NetworkHandler, LeagueWeeklyInfo?>? callback) => Call(callback);

    /// <summary>Takes what the ended week brings, and begins the next one.</summary>
    public static NetworkHandler getWeeklyReward(Action<NetworkHandler, LeagueWeeklyReward?>? callback) => Call(callback, name: "getReward");

    /// <summary>Takes the headphones of rivals who have passed the player.</summary>
    public static NetworkHandler takeLeagueGiftAll(Action<NetworkHandler, List<GiveSendHeadphone>?>? callback) => Call(callback);

    /// <summary>Rises by another class for a ticket.</summary>
    public static NetworkHandler jumpUp(Action<NetworkHandler>? callback) => Call(callback);
}
