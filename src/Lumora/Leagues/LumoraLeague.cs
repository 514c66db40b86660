namespace Lumora;

/// <summary>The server's commands about the league that plays another song each day.</summary>
public sealed class LumoraLeague : ICommand<LumoraLeague>
{
    public static NetworkHandler GetRank(Action<NetworkHandler, LumoraLeagueRank?>? callback) => Call(callback, name: "LumLeague.getRank");

    public static NetworkHandler GetMusic(Action<NetworkHandler, LumoraLeagueMusic?>? callback)
        => Call(callback, name: "LumLeague.getWeekPlayMusic").setExternalOption(ApiExceptControl.FLAG_OPTIONAL);

    /// <summary>Another song for today; the server chooses it.</summary>
    public static NetworkHandler ChangeMusic(Action<NetworkHandler, ChangeMusic?>? callback) => Call(callback, name: "LumLeague.changeMusic");

    /// <summary>Takes what the last week has brought.</summary>
    public static NetworkHandler GetReward(Action<NetworkHandler, LumoraLeagueReward?>? callback) => Call(callback, name: "LumLeague.getVexaStageReword");
}
