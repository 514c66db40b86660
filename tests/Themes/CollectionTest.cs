using Lumora.Tests.Net;

namespace Lumora.Tests.Themes;

/// <summary>What the player has of live themes, and what changes there.</summary>
public sealed class CollectionTest : ThemesTest
{
    /// <summary>
    /// Field initializers run before the base constructor, so the server is there before ThemesTest
    /// opens its storages.
    /// </summary>
    private readonly StandInServer server = new();
    private int told;

    public CollectionTest() => ApiExceptControl.Open();

    public override void Dispose()
    {
        server.Dispose();
        base.Dispose();
    }

    /// <summary>
    /// The rows are stored with theme 22 first, but orderIndex 1 puts 21 ahead of it. Card 910
    /// belongs to the theme of group 9, so 221 is the one key left in the map.
    /// </summary>
    [Fact]
    public void Themes_stand_in_order_and_those_of_unknown_groups_are_left_out()
    {
        OpenWith(CardOf(Second, 1), CardOf(Strange, 0));
        Assert.Equal([First, Second], LiveThemeControl.AllLiveThemeList.Select(static it => it.Code));
        Assert.Equal((false, true), (LiveThemeControl.AllLiveThemeList[0].IsHave, LiveThemeControl.AllLiveThemeList[1].IsHave));
        Assert.Equal(CardOf(Second, 1), Assert.Single(LiveThemeControl.LiveThemeCardMap).Key);
    }

    [Fact]
    public void New_cards_sounds_and_movies_are_told_once()
    {
        OpenWith(CardOf(First, 0));
        LiveThemeControl.HideNewMark();
        BroadcastTunnel<string, object[]>.Add(LiveThemeControl.GetKey, _ => told++);
        short card = CardOf(First, 1);
        // Three additions, yet told is 1 afterwards: the second sound is a repeat, and card 211
        // has no movie, since ThemesTest gives a clip to place 0 alone.
        LiveThemeControl.AddLiveThemeSound(card);
        LiveThemeControl.AddLiveThemeSound(card);
        LiveThemeControl.AddLiveThemeVideo(card);
        // The sound is the player's, the card is not yet.
        LiveThemeControl.ThemeCardItem slot = LiveThemeControl.FindSlot(card)!;
        Assert.Equal((1, false, LiveThemeItemState.ON, LiveThemeItemState.NONE), (told, slot.IsHave, slot.SoundState, slot.VideoState));
        // The first of the two equal cards raises told to 2, the repeat changes nothing.
        for (int i = 0; i < 2; i++)
            LiveThemeControl.AddLiveThemeCard(new() { code = card, objectID = 5 });
        Assert.Equal((2, true, true), (told, LiveThemeControl.IsNew, slot.IsNew));
        Assert.Same(slot, LiveThemeControl.FindToThemeCardItem(card));

        LiveThemeControl.HideNewMark();
        OpenWith(CardOf(First, 0), card, CardOf(Second, 0), CardOf(Second, 1));
        Assert.Equal(CardOf(Second, 0), Assert.Single(LiveThemeControl.LiveThemeCardMap.Values, static it => it.IsNew).CardID);
    }

    [Fact]
    public void A_package_tells_what_of_it_the_player_has()
    {
        OpenWith(CardOf(First, 0));
        // The same package object is asked before and after each addition, so its answers have to
        // follow the collection.
        LiveThemePackageDataControl.Data package = LiveThemePackageDataControl.Data.Of(new()
        {
            liveThemeID = $"[{CardOf(First, 0)},{CardOf(First, 1)}]",
            liveThemeSoundID = $"[{CardOf(First, 1)}]",
        });
        Assert.Equal((false, 1), (package.IsAllHave, package.DuplicateText.Count));
        LiveThemeControl.AddLiveThemeCard(new() { code = CardOf(First, 1) });
        Assert.False(package.IsAllHave);
        LiveThemeControl.AddLiveThemeSound(CardOf(First, 1));
        // Three listed items are owned by now, cards 210 and 211 and sound 211, but two texts are
        // expected, so the count does not follow the items one by one.
        Assert.Equal((true, 2), (package.IsAllHave, package.DuplicateText.Count));
    }

    [Fact]
    public void One_card_stands_in_each_place_of_the_deck_and_one_behind_the_songs()
    {
        OpenWith(CardOf(First, 1), CardOf(Second, 1), CardOf(Second, 2));
        InventoryControl.GroupItem deck = InventoryControl.FindToGroupItem(Group)!;
        // Cards 211 and 221 share place 1, so the later one pushes the earlier out, while 222 goes
        // to place 2. The background has a single holder, so 222, applied last, keeps it.
        foreach (short card in (short[])[CardOf(First, 1), CardOf(Second, 1), CardOf(Second, 2)])
        {
            Assert.Equal(1000, AnswerOf(done => LiveThemeControl.Equip(done, card, true)));
            Assert.Equal(1000, AnswerOf(done => LiveThemeControl.ApplyBackground(done, card, true)));
        }
        Assert.Equal([null, CardOf(Second, 1), CardOf(Second, 2), null, null], deck.LiveThemeItemList!.Select(static it => it?.CardID));
        Assert.Equal((CardOf(Second, 2), false), (deck.BackgroundLiveThemeCardCode, LiveThemeControl.FindSlot(CardOf(First, 1))!.IsEquip));

        // The failure holds for one call: the first attempt to take 221 out is refused and leaves
        // the deck as it was, then the same call succeeds.
        server.Fail("LiveThemeBook.equipCard", ResponseCode.NOT_AVAILABLE_PRODUCT);
        Assert.Equal(ResponseCode.NOT_AVAILABLE_PRODUCT, AnswerOf(done => LiveThemeControl.Equip(done, CardOf(Second, 1), false)));
        Assert.True(deck.IsExistLiveThemeCard(1));
        AnswerOf(done => LiveThemeControl.Equip(done, CardOf(Second, 1), false));
        AnswerOf(done => LiveThemeControl.ApplyBackground(done, CardOf(Second, 2), false));
        Assert.Equal((false, false), (deck.IsExistLiveThemeCard(1), deck.IsEquipBackground()));
    }
}
