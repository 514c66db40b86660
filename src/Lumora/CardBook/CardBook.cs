namespace Lumora;

/// <summary>The server's commands about card books. Lists travel as texts.</summary>
public sealed class CardBook : ICommand<CardBook>
{
    public static NetworkHandler getList(Action<NetworkHandler, CardBookInfo?>? callback, long targetUserObjectID) => Call(callback, [targetUserObjectID]);

    /// <summary>Enters cards that the player owns.</summary>
    /// <param name="callback">Gets the points of their sets.</param>
    /// <param name="cardObjectIDList">The numbers of the cards.</param>
    public static NetworkHandler regist(Action<NetworkHandler, List<CardBookThemePointData>?>? callback, IEnumerable<long> cardObjectIDList)
        => Call(callback, [Json.Write(cardObjectIDList)]);

    public static NetworkHandler getReward(Action<NetworkHandler, List<RecentProvide>?>? callback, long achievementCode, short achievementType)
        => Call(callback, [achievementCode, achievementType]);

    public static NetworkHandler setFavoriteGroup(Action<NetworkHandler>? callback, List<int> groupCodeList) => Call(callback, [Json.Write(groupCodeList)]);

    public static NetworkHandler getFavoriteGroup(Action<NetworkHandler, List<int>?>? callback) => Call(callback);
}
