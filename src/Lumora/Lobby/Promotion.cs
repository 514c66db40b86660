namespace Lumora;

/// <summary>The server's commands about news and events.</summary>
public sealed class Promotion : ICommand<Promotion>
{
    /// <summary>In all languages.</summary>
    public static NetworkHandler getNewsData(Action<NetworkHandler, List<News>?>? callback) => Call(callback);

    /// <summary>In all languages; asked before the login.</summary>
    public static NetworkHandler getUpdateNoticeData(Action<NetworkHandler, List<UpdateNoticeInfo>?>? callback) =>
        Call(callback, name: "getNoticePopupData", isAnonymous: true);

    public static NetworkHandler getAdminInfo(Action<NetworkHandler, List<ADInfo>?>? callback) => Call(callback);

    public static NetworkHandler provideAdminReward(Action<NetworkHandler, List<RecentProvide>?>? callback, short place) => Call(callback, [place]);

    /// <summary>What the player has in an event in which items are collected.</summary>
    public static NetworkHandler getCollectEventInfo(Action<NetworkHandler, CollectEventInfo?>? callback, short code) => Call(callback, [code]);

    /// <summary>Opens one of its boxes.</summary>
    public static NetworkHandler playGotcha(Action<NetworkHandler, PlayGotcha?>? callback, int code, CollectEventBoxOpenType type) =>
        Call(callback, [code, (short)type]);

    /// <summary>What the operators have switched on for now.</summary>
    public static NetworkHandler getGMEvent(Action<NetworkHandler, GameEventInfo?>? callback)
        => Call(callback, [ServerNoticeControl.ServerNoticeVersion], "getGMEventInfo", isAnonymous: true);
}
