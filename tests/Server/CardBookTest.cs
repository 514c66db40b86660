using Lumora.Server;

namespace Lumora.Tests.ServerSide;

public sealed class CardBookTest : IDisposable
{
    private static readonly string Folder = Path.Combine(AppFolders.Persistent, "server");

    private readonly PlayerStore store = new(Path.Combine(Folder, "players.db"));
    private readonly Call call;
    private readonly Server.Calls.CardBook book;

    public CardBookTest()
    {
        ServerTime time = new();
        GameWorld world = new("http://localhost/", time, Folder);
        call = new(store, time, world, new Population(world));
        call.Enter(1000);
        NewPlayer.SetUp(call, "ルミ", Language.jaJP, Channel.ANDROID);
        book = new(call);
    }

    public void Dispose()
    {
        store.Dispose();
        Directory.Delete(AppFolders.Persistent, recursive: true);
    }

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
        Assert.Equal(1 + 2 + 3, Assert.Single(Enter(new Card { cardID = set[0].code32, grade = CardGrade.S })).themePoint);
        Assert.Equal(CardGrade.A, book.getList(1000).cardList.Single(it => it.cardID == set[1].code32).grade);
    }

    [Fact]
    public void A_goal_is_paid_once_and_in_its_turn()
    {
        CardBookInfo mine = book.getList(1000);
        Assert.Throws<Refusal>(() => book.getReward(mine.cardRewardCode, 0));
        Enter(call.World.Rows<CardData>().Where(static it => it.material == 0).Take(12).Select(static it => new Card { cardID = it.code32 }));
        short second = (short)(mine.cardRewardCode + 1);
        Assert.Throws<Refusal>(() => book.getReward(second, 0));
        Assert.Single(book.getReward(mine.cardRewardCode, 0));
        Assert.Throws<Refusal>(() => book.getReward(mine.cardRewardCode, 0));
        Assert.Equal(second, book.getList(1000).cardRewardCode);
    }

    [Fact]
    public void Invented_players_have_books_too() => Assert.NotEmpty(book.getList(7).cardList);
}
