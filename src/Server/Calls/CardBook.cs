/*
 * Keeps the best grade of each card that a player has entered, and pays rewards along two ladders,
 * one for the number of cards and one for the points of sets. Points are not stored: PointsOf
 * works them out from the entries whenever they are shown or a reward is asked for. What is paid
 * is remembered by the code of the rung, and the lowest unpaid rung is the one on offer.
 */
using System.ComponentModel.DataAnnotations;

namespace Lumora.Server.Calls;

/// <summary>The cards that somebody has ever owned, and what is given for them.</summary>
public sealed class CardBook(Call call)
{
    /// <summary>
    /// Compared with collectionPointType in the tables, so these numbers must stay those of the
    /// rows.
    /// </summary>
    private const int Cards = 0, Sets = 1;
    private const int MostFavorites = 5;

    private BookState Book => call.Player.Book;

    public CardBookInfo getList(long owner)
    {
        // Invented people keep no book, so one is made from their cards: several copies become one
        // entry with the highest grade. With nothing paid, the first rungs are shown.
        if (call.People.Find(owner) is { } invented)
            return Show([.. invented.Cards.GroupBy(static it => it.cardID).Select(it =>
                new CardBookCardData { cardID = it.Key, grade = it.Max(static card => card.grade), createdAt = call.Time.Now })], []);
        BookState book = call.Find(owner).Book;
        return Show(book.Cards, book.Paid);
    }

    /// <param name="cards">The numbers of the caller's cards.</param>
    /// <returns>The points of the sets that have changed.</returns>
    public CardBookThemePointData[] regist(HashSet<long> cards)
    {
        List<int> entered = [];
        // Numbers that the player does not own are passed over without a refusal.
        foreach (Card card in call.Player.Cards.Owned.Where(card => cards.Contains(card.objectID)))
        {
            CardBookCardData? known = Book.Cards.Find(it => it.cardID == card.cardID);
            // For a card not yet in the book this comparison with null is false, so it goes on and
            // is entered.
            if (known?.grade >= card.grade)
                continue;
            if (known is null)
                Book.Cards.Add(known = new() { cardID = card.cardID });
            (known.grade, known.createdAt) = (card.grade, call.Time.Now);
            entered.Add(card.cardID);
        }
        // The points are counted over the whole book, but only the sets of cards entered just now
        // are told.
        HashSet<int> sets = [.. call.World.Rows<CardData>().Where(it => entered.Contains(it.code32)).Select(static it => it.theme)];
        return [.. PointsOf(Book.Cards).Where(it => sets.Contains(it.themeID))];
    }

    public RecentProvide[] getReward(long achievement, [Range(Cards, Sets)] short type)
    {
        // Rungs cannot be skipped: the code asked for must be that of the lowest unpaid one, and a
        // ladder paid to its end gives null and a refusal.
        CollectionAchievementData? rung = NextOf(type, Book.Paid);
        int reached = type == Cards ? Book.Cards.Count : CountingPoints(Book.Cards);
        if (rung is null || rung.code != achievement || reached < rung.pointValue)
            throw new Refusal(ResponseCode.NOT_AVAILABLE_CARD);
        Book.Paid.Add(rung.code);
        return call.Grant("cardbook", rung.reward!);
    }

    /// <param name="groups">Their codes in the player's order.</param>
    public void setFavoriteGroup(int[] groups) => Book.FavoriteGroups = [.. groups.Take(MostFavorites)];

    public List<int> getFavoriteGroup() => Book.FavoriteGroups;

    private CardBookInfo Show(List<CardBookCardData> cards, HashSet<short> paid) => new()
    {
        cardList = cards,
        themePointList = [.. PointsOf(cards)],
        cardRewardCode = NextOf(Cards, paid)?.code ?? 0,
        themeRewardCode = NextOf(Sets, paid)?.code ?? 0,
    };

    /// <summary>The lowest rung of a ladder that is not paid out.</summary>
    private CollectionAchievementData? NextOf(int ladder, HashSet<short> paid) => call.World.Rows<CollectionAchievementData>()
        .Where(it => it.collectionPointType == ladder && !paid.Contains(it.code)).MinBy(static it => it.level);

    /// <summary>A set earns the points of a grade as soon as all its cards have reached it.</summary>
    private IEnumerable<CardBookThemePointData> PointsOf(List<CardBookCardData> cards)
    {
        // Throws when a card is in twice, so the book must hold one entry for each card. The
        // search in regist keeps it so.
        Dictionary<int, CardGrade> grades = cards.ToDictionary(static it => it.cardID, static it => it.grade);
        return from card in call.World.Rows<CardData>()
               where card.material == 0
               group card by (card.@group, card.theme) into set
               where set.Any(card => grades.ContainsKey(card.code32))
               let lowest = set.Min(card => grades.GetValueOrDefault(card.code32, CardGrade.EMPTY))
               select new CardBookThemePointData
               {
                   // Points add up over the grades: a set whose lowest card has grade 3 gets the
                   // rows of grades 3 and below. A card not in the book counts as EMPTY and holds
                   // its whole set down.
                   groupID = set.Key.@group,
                   themeID = set.Key.theme,
                   themePoint = call.World.Rows<CollectionPointData>().Where(it => it.collectionPointType == Sets && it.cardGrade <= (int)lowest)
                       .Sum(static it => it.pointValue),
               };
    }

    /// <summary>Limited sets are for collectors and count for nothing else, unless the game is tuned so.</summary>
    private int CountingPoints(List<CardBookCardData> cards)
    {
        // These sets are left out of the sum for the ladder only; the list that Show makes still
        // has their points.
        HashSet<int> limited = [.. call.World.Rows<ThemeData>().Where(static it => it.limitedType == 1).Select(static it => it.code32)];
        return PointsOf(cards).Where(it => !limited.Contains(it.themeID)).Sum(static it => it.themePoint);
    }
}
