namespace Lumora.Server;

/// <summary>What everybody begins with.</summary>
public static class NewPlayer
{
    private const string FirstPack = "tutorialNormalCardPack30";
    private const int CharmsOfEachKind = 2, ThemeChangers = 2, LiveThemes = 3;

    public static void SetUp(Call call, string nickname, Language language, Channel channel)
    {
        OpenAccount(call, nickname);
        (call.Player.Me.language, call.Player.Me.channel) = (language, channel);
        GiveCharms(call);
        GiveThemes(call);
        new Letters(call).SendFirst();
    }

    public static void OpenAccount(Call call, string nickname)
    {
        Player me = call.Player.Me;
        me.objectID = call.Player.Id;
        me.nickname = nickname;
        me.freeHeadphone = call.World.Value(GameConfig.MAX_RECHARGABBLE_HEADPHONE);
        me.lastHeadphoneCharge = call.Time.Now;
        me.maxCardInvenCount = call.World.Value(GameConfig.INIT_MAX_CARD_INVENTORY);
        me.themeChanger = ThemeChangers;
    }

    /// <summary>With them the first upgrade costs nothing, and succeeds.</summary>
    public static void GiveCharms(Call call) => call.Grant("", call.World.Rows<CardData>().Where(static it => it.material != 0)
        .Select(static it => new Goods(PaymentCategory.CARD_PACK_MATERIAL, CharmsOfEachKind, it.code32)));

    /// <summary>The book of live themes is never empty: a card of each of the first ones, and what one of them sings.</summary>
    public static void GiveThemes(Call call)
    {
        short[] cards =
        [
            .. from theme in call.World.Rows<LiveThemeData>().OrderBy(static it => it.orderIndex).Take(LiveThemes)
               select call.World.Rows<LiveThemeCardData>().First(it => it.liveThemeID == theme.code).code,
        ];
        call.Grant("", cards.Select(static it => new Goods(PaymentCategory.LIVE_THEME_CARD, 1, it)));
        if (call.World.Find<LiveThemeCardData>(cards[0])?.liveThemeSoundID is { } sound)
            call.Grant("", new Goods(PaymentCategory.SOUND, 1, sound));
    }

    /// <summary>The first cards, with a deck for the group whose face the player has taken.</summary>
    public static RecentProvide GiveCards(Call call)
    {
        int group = call.World.Find<ProfileData>(call.Player.Me.profileCode ?? -1)?.groupCode ?? 0;
        return new Grants(call).GiveCards(FirstPack, PaymentCategory.CARD_PACK_NORMAL, new CardPacks(call).DrawFirst(group));
    }

    /// <summary>Takes the cards and the face back; another name costs nothing.</summary>
    public static void StartOver(Call call)
    {
        Player me = call.Player.Me;
        HashSet<int> cards = [.. call.World.Rows<CardData>().Where(static it => it.material == 0).Select(static it => it.code32)];
        call.Player.Cards.Owned.RemoveAll(it => cards.Contains(it.cardID));
        call.Player.Book.Cards.Clear();
        call.Player.Account.Info.repCardInfo = null;
        (me.profileCode, me.leaderCard, me.tutorialStep) = (-1, null, TutorialStep.NONE);
        me.nicknameChanger++;
    }
}
