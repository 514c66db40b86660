/*
 * Enters cards into the book and checks the points for whole sets and the goals paid for a growing
 * collection. The constructor begins a player without cards and binds the book to that call; no
 * test here moves the clock, so the binding holds. Cards pass through Enter, which grants them
 * before it registers them.
 */
using Lumora.Server;

namespace Lumora.Tests.ServerSide;

public sealed class CardBookTest : CallTest
{
    private readonly Server.Calls.CardBook book;

    public CardBookTest()
    {
        Begin();
        book = new(call);
    }

    /// <summary>
    /// The grant has to come first: the tests make cards without an objectID, and the book is told
    /// of cards by that number.
    /// </summary>
    private CardBookThemePointData[] Enter(params IEnumerable<Card> cards)
    {
        Card[] owned = [.. cards];
        new Grants(call).GiveCards("", PaymentCategory.CARD_PACK_NORMAL, owned);
        return book.regist([.. owned.Select(static it => it.objectID)]);
    }

    [Fact]
    public void A_set_earns_points_when_all_its_cards_have_reached_a_grade()
    {
        CardData[] set = [.. call.World.Rows<CardData>().Where(static it => it.theme == 1802)];
        Assert.Equal(0, Assert.Single(Enter(set.Skip(1).Select(static it => new Card { cardID = it.code32, grade = CardGrade.A }))).themePoint);
        Assert.Equal(1, Assert.Single(Enter(new Card { cardID = set[0].code32, grade = CardGrade.C })).themePoint);
        Assert.Empty(Enter(new Card { cardID = set[1].code32, grade = CardGrade.B }));
        // The lowest grade in the set decides. One card at C held it to 1 point; once that card is
        // S the rest, at A, set the limit, and the steps C, B and A add up to 1 + 2 + 3.
        Assert.Equal(1 + 2 + 3, Assert.Single(Enter(new Card { cardID = set[0].code32, grade = CardGrade.S })).themePoint);
        // A weaker copy of a card does not lower the grade already entered.
        Assert.Equal(CardGrade.A, book.getList(call.Player.Id).cardList.Single(it => it.cardID == set[1].code32).grade);
    }

    [Fact]
    public void A_goal_is_paid_once_and_in_its_turn()
    {
        CardBookInfo mine = book.getList(call.Player.Id);
        Assert.Throws<Refusal>(() => book.getReward(mine.cardRewardCode, 0));
        Enter(call.World.Rows<CardData>().Where(static it => it.material == 0).Take(12).Select(static it => new Card { cardID = it.code32 }));
        short second = (short)(mine.cardRewardCode + 1);
        // The twelve cards have earned the first goal, but the second is refused while the first
        // is unpaid.
        Assert.Throws<Refusal>(() => book.getReward(second, 0));
        Assert.Single(book.getReward(mine.cardRewardCode, 0));
        Assert.Throws<Refusal>(() => book.getReward(mine.cardRewardCode, 0));
        Assert.Equal(second, book.getList(call.Player.Id).cardRewardCode);
    }

    [Fact]
    public void Invented_players_have_books_too() => Assert.NotEmpty(book.getList(7).cardList);
}
