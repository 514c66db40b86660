namespace Lumora.Server;

/// <summary>What everybody begins with.</summary>
public static class NewPlayer
{
    public static void SetUp(Call call, string nickname, Language language, Channel channel)
    {
        Player me = call.Player.Me;
        me.objectID = call.Player.Id;
        me.nickname = nickname;
        me.language = language;
        me.channel = channel;
        me.freeHeadphone = call.World.Value(GameConfig.MAX_RECHARGABBLE_HEADPHONE);
        me.lastHeadphoneCharge = call.Time.Now;
        me.maxCardInvenCount = call.World.Value(GameConfig.INIT_MAX_CARD_INVENTORY);
    }
}
