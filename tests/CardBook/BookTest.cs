using Lumora.Tests.Cards;
using Lumora.Tests.Net;

namespace Lumora.Tests.CardBook;

public sealed class BookTest : CardsTest
{
    private readonly StandInServer server = new();

    public BookTest()
    {
        // The base constructor has already stored these rows, so they are changed in place: C
        // counts 1, S counts 4.
        foreach (CardGradeBonusData row in Storage<short, CardGradeBonusData>.Values)
            row.cardBookValue = row.code + 1;
        Storage<short, CollectionAchievementData>.Open([.. new short[] { 1,
            2 }.Select(static code => new CollectionAchievementData { code = code, level = code, pointValue = 5 * code })], static it => it.code);
        CollectionAchievementDataControl.Open();
        // The answers must be ready before Book runs, because opening the book leads to a request
        // for the favourites.
        server.On("CardBook.getFavoriteGroup", new[] { Group });
        server.On("CardBook.regist", new CardBookThemePointData[] { new() { groupID = Group, themeID = SetX, themePoint = 6 } });
        InventoryControl.Open([]);
    }

    public override void Dispose()
    {
        server.Dispose();
        base.Dispose();
    }

    private static CardBookControl.GroupItem Book(params (int Count, CardGrade Grade)[] cards)
    {
        int[] codes = [.. CardControl.Map.Keys];
        // The grades are laid out in a row and the i-th takes the i-th card code, so no card comes
        // twice. The world has 15 cards, so a longer row would run out of codes.
        CardBookControl.Open(new(isMe: true, cards.SelectMany(static it =>
            Enumerable.Repeat(it.Grade, it.Count)).Select((grade, i) => new CardBookCardData { cardID = codes[i], grade = grade })));
        return CardBookControl.MyInfo!.FindGroup(Group)!;
    }

    /// <summary>
    /// The grade is part of the ID so that two copies of one card stay apart: card 114 is 114 in C
    /// and 115 in B.
    /// </summary>
    private static InventoryControl.CardItem Owned(int code, CardGrade grade) => new(new() { objectID = code + (long)grade, cardID = code, grade = grade });

    /// <summary>
    /// Fifteen cards of C make 15 of 15 and are still grade C, while 8 of B make 16, which is grade
    /// B with 30 as the goal. With R the cards themselves count: one is 1 of 5 at level 1, six are
    /// 6 of 10 at level 2.
    /// </summary>
    [Theory]
    // Three sets for five members: 15 places. A card counts 1 to 4 points from C to S.
    [InlineData(0, CardGrade.C, CardGrade.NON, CardGrade.C, 0, 15, 0)]
    [InlineData(15, CardGrade.C, CardGrade.C, CardGrade.B, 15, 15, 0)]
    [InlineData(8, CardGrade.B, CardGrade.B, CardGrade.A, 16, 30, 0)]
    [InlineData(15, CardGrade.S, CardGrade.S, CardGrade.R, 60, 60, 0)]
    [InlineData(1, CardGrade.R, CardGrade.R, CardGrade.R, 1, 5, 1)]
    [InlineData(6, CardGrade.R, CardGrade.R, CardGrade.R, 6, 10, 2)]
    public void Cards_have_a_grade_together(int count, CardGrade each, CardGrade grade, CardGrade next, int points, int goal, int level)
    {
        CardBookControl.GroupItem group = Book((count, each));
        Assert.Equal((grade, next, points, goal, level), (group.Grade, group.GradeNext, group.Point, group.NextPoint, group.Level));
        Assert.Equal((float)points / goal, group.Gauge, 0.001f);
        Assert.Equal(count == 0 ? null : group, CardBookControl.MyInfo!.BestCardBook);
    }

    [Fact]
    public void A_grade_is_told_once_also_after_another_start()
    {
        // Book opens everything anew each time, so the second result shows that the told grade
        // outlives a reopening.
        Assert.True(Book((15, CardGrade.C)).IsGradeup);
        Assert.False(Book((15, CardGrade.C)).IsGradeup);
        Assert.True(Book((15, CardGrade.B)).IsGradeup);
    }

    [Fact]
    public void Only_what_is_better_than_the_book_is_sent_and_enters_it()
    {
        // These four must take the codes 110 to 113, which leaves member 4 of the set, code 114,
        // as the gap.
        CardBookControl.GroupItem group = Book((4, CardGrade.A));
        int known = CodeOf(SetX, 0), missing = CodeOf(SetX, 4);
        List<int> codes = [];
        Dictionary<long, InventoryControl.CardItem> cards = new InventoryControl.CardItem[] { Owned(known, CardGrade.A), Owned(missing, CardGrade.C),
            Owned(missing, CardGrade.B) }.ToDictionary(static it => it.ObjectID);
        CardBookControl.RegistWithCardItemMap(cards, codes.Add, ignoreGradeup: false);
        StepUntil(() => codes.Count > 0);
        // Only ID 115 goes out: the A card merely equals the book, and of the two copies of 114
        // the B one wins.
        Assert.EndsWith($"\"[{missing + 1}]\"]", server.Params("CardBook.regist"));
        CardBookControl.CardItem slot = group.FindTheme(SetX)!.CardList[4]!;
        Assert.Equal((CardGrade.B, true, 5, 6), (slot.Grade, slot.IsNew, group.Count, group.FindTheme(SetX)!.ThemeGradePoint));
        Assert.True(CardBookControl.IsGroupNewMark && CardBookControl.IsFavoriteNewMark && CardBookControl.IsCollectionNewMark);

        int calls = server.Received.Count;
        // Nothing is better than the book now, so the callback gets its 1000 without a request and
        // no stepping is needed.
        CardBookControl.RegistWithCardItemMap(cards, codes.Add, ignoreGradeup: false);
        Assert.Equal([1000, 1000], codes);
        Assert.Equal(calls, server.Received.Count);
    }

    [Fact]
    public void The_mark_goes_with_the_last_reward()
    {
        Book((15, CardGrade.C));
        // Fifteen points are past both achievement rows, 5 and 10, so the mark outlasts the first
        // reward and goes with the second.
        foreach (bool isThere in new[] { true, true, false })
        {
            Assert.Equal(isThere, CardBookControl.IsCollectionNewMark);
            CollectionAchievementDataControl.SetNextLevel(CollectionAchievementDataControl.TYPE.CARD);
        }
    }

    [Fact]
    public void Favourites_come_from_the_server_once_and_go_back_when_they_change()
    {
        Book();
        StepUntil(static () => UserControl.CardFavoriteGroupList is [Group]);
        // The group is a favourite already, so this takes it out and an empty list is sent.
        CardBookControl.SetFavorite(Group);
        CardBookControl.SaveFavoriteList();
        StepUntil(static () => UserControl.IsCardBookGroupFavoriteServerSave);
        Assert.EndsWith("\"[]\"]", server.Params("CardBook.setFavoriteGroup"));
    }

    [Fact]
    public void Favourites_stay_when_the_list_of_songs_leaves_their_groups_out()
    {
        Book();
        StepUntil(static () => UserControl.CardFavoriteGroupList is [Group]);
        InventoryControl.DisplayGroupList.Clear();
        CardBookControl.SaveFavoriteList();
        Assert.Equal([Group], UserControl.CardFavoriteGroupList);
    }
}
