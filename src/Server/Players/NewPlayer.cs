namespace Lumora.Server;

/// <summary>What everybody begins with.</summary>
public static class NewPlayer
{
    private const int Headphones = 5;
    private const int CardPlaces = 200;

    public static void SetUp(PlayerState player, string nickname, Language language, Channel channel, long now)
    {
        Player me = player.Me;
        me.objectID = player.Id;
        me.nickname = nickname;
        me.language = language;
        me.channel = channel;
        me.freeHeadphone = Headphones;
        me.lastHeadphoneCharge = now;
        me.maxCardInvenCount = CardPlaces;
    }
}
