namespace Lumora.Server;

/// <summary>What everybody begins with.</summary>
public static class NewPlayer
{
    private const int Materials = 6, ThemeChangers = 2;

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
        new Letters(call).SendFirst();
    }

    /// <summary>The cards with which a player begins, most of them for the deck of one group.</summary>
    public static RecentProvide[] GiveCards(Call call, int group)
    {
        call.Purse.Add(PaymentCategory.THEME_CHANGER, ThemeChangers);
        return
        [
            new Grants(call).GiveCards("tutorialNormalCardPack30", PaymentCategory.CARD_PACK_NORMAL, new CardPacks(call.World, call.Time).DrawFirst(group)),
            .. call.Grant("", PaymentCategory.CARD_PACK_MATERIAL, Materials),
        ];
    }
}
