/*
 * Checks the book of theme cards: what a new player owns, which cards push each other out, and
 * what is refused. The constructor calls Begin before it makes the book, and xUnit builds a new
 * instance for each test, so no test sees another's changes.
 */
using Lumora.Server;

namespace Lumora.Tests.ServerSide;

public sealed class ThemesTest : CallTest
{
    private readonly Server.Calls.LiveThemeBook book;

    public ThemesTest()
    {
        Begin();
        book = new(call);
    }

    /// <summary>
    /// The list is asked for anew whenever this is enumerated, so it shows the state after the
    /// latest change.
    /// </summary>
    private IEnumerable<short> Equipped => book.getList().liveThemeCards.Where(static it => it.isEquip).Select(static it => it.cardID);

    private IEnumerable<short> Backgrounds => book.getList().liveThemeCards.Where(static it => it.isBackground).Select(static it => it.cardID);

    private static void IsRefused(Action change) => Assert.Equal(ResponseCode.NOT_AVAILABLE_PRODUCT, Assert.Throws<Refusal>(change).Code);

    [Fact]
    public void A_new_player_has_a_card_of_three_themes_and_hears_one_of_them()
    {
        LiveThemeGetListResponse owned = book.getList();
        // The division drops the last digit of a card and leaves its theme: 1810 and 1811 are both
        // of theme 181.
        Assert.Equal([181, 182, 191], owned.liveThemeCards.Select(static it => it.cardID / LiveThemeCardData.CodesOfTheme));
        Assert.Equal((owned.liveThemeCards[0].cardID, null, null),
            (owned.liveThemeCards[0].soundState, owned.liveThemeCards[1].soundState, owned.liveThemeLeader));
        Assert.Equal(owned.liveThemeCards[0].cardID, Assert.Single(owned.liveThemeSounds));
    }

    [Fact]
    public void An_artist_has_one_card_and_a_group_one_background_of_all_its_themes()
    {
        call.Grant("", new Goods(PaymentCategory.LIVE_THEME_CARD, 1, 1811));
        foreach (int card in (int[])[1810, 1811, 1910, 1820])
        {
            book.equipCard(card, true);
            book.equipBackground(card, true);
        }
        // 1811 pushed out 1810, the other card of its theme. As a background 1820 pushed out 1811
        // as well, because themes 181 and 182 share a group, while 1910 belongs to another.
        Assert.Equal([1820, 1910, 1811], Equipped);
        Assert.Equal([1820, 1910], Backgrounds);
        book.equipCard(1820, false);
        book.equipBackground(1820, false);
        Assert.Equal([1910, 1811], Equipped);
        // Taking a background away does not bring back the one it had replaced.
        Assert.Equal([1910], Backgrounds);
    }

    [Fact]
    public void What_the_player_lacks_is_refused()
    {
        IsRefused(() => book.equipCard(1812, true));
        IsRefused(() => book.equipBackground(1812, true));
        // The leader is a theme, not a card, so these numbers have three digits.
        IsRefused(() => book.setLeader(192, true));
        book.setLeader(182, true);
        Assert.Equal<short?>(182, book.getList().liveThemeLeader);
        book.setLeader(182, false);
        Assert.Null(book.getList().liveThemeLeader);
    }
}
