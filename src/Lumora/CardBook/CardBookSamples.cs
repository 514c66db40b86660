/*
 * Fills the layouts of the card book with sample content. A method marked as a sample either gets
 * the layout and fills it, or returns the parameters with which its popup opens. Those that need a
 * whole book call Book, which opens the sample storages first and then builds the book from them.
 */
namespace Lumora;

internal static class CardBookSamples
{
    /// <summary>
    /// Paired by index with Emblems, so both need the same length. GradeUp also derives the grade
    /// and gauge from the index: four names give 0.3, 0.5, 0.7 and 0.9, while a fifth would pass 1.
    /// </summary>
    private static readonly string[] Names = ["ヒカリゴマ", "シオネア", "ネムリヅキ", "オルビナ"];
    private static readonly string[] Emblems = ["star", "waves", "crescent", "rings"];

    [Sample("Scenes/CardBookScene")]
    private static void Scene(SceneObject shown)
    {
        CardBookControl.Info book = Book();
        CardBookView view = shown.Get<CardBookView>()!;
        view.ShowOwner(null);
        view.Tab = CardBookView.TABTYPE.GROUP_VIEW;
        view.ShowBest(book.BestCardBook);
        view.bestImage.Sprite = VectorArt.Get("stage/rings");
        view.ShowFavorites([.. book.GroupList.Take(4)]);
        view.ShowPage([.. book.GroupList.Take(view.slots.Length)], 0, 2);
        view.ShowPoints(CollectionAchievementDataControl.TYPE.CARD, book.Count, book.MaxCount);
        // Fixed numbers, because nothing gives the sample book theme points and its own sum would
        // be 0.
        view.ShowPoints(CollectionAchievementDataControl.TYPE.THEME, 128, 320);
        view.ShowMarks(isCollectionNew: true, isGroupNew: false);
    }

    /// <summary>
    /// The book is built as somebody else's, yet isMe is set here so that the favourite toggle
    /// shows.
    /// </summary>
    [Sample("Custom/Popup_CardBook_Detail")]
    private static Popup.Params Detail() => new CardBookDetailPopup.Params { group = Book().BestCardBook, isMe = true };

    [Sample("Custom/Popup_CardBook_All")]
    internal static Popup.Params All() => new CardBookAllPopup.Params { book = Book() };

    [Sample("Custom/Popup_CardBook_SelectSubGroup")]
    private static Popup.Params Groups()
    {
        List<CardBookControl.GroupItem> groups = [.. Book().GroupList.Take(2)];
        return new ChangeGroupPopup.Params
        {
            title = "オルフェリカ",
            itemCount = groups.Count,
            createItemCallback = (_, index, item) => item.Get<CardBookGroupCellView>()!.Show(groups[index]),
        };
    }

    [Sample("Custom/Popup_Card_PortraitView")]
    private static Popup.Params Portrait()
    {
        // Has to come first, since the next line takes a card from the map that this fills.
        SampleCards.Open(10);
        return new CardPortraitPopup.Params { cardLargeParam = ViewControl.GetLargeCardViewData(InventoryControl.CardMap.Values.First()) };
    }

    private static CardBookControl.Info Book()
    {
        SampleCards.Open(60);
        // Each grade from C to R is worth its number plus one, so a grade numbered 2 gets 3.
        Storage<short, CardGradeBonusData>.Open([.. Enum.GetValues<CardGrade>().Where(static it => it is >= CardGrade.C and <= CardGrade.R)
            .Select(static it => new CardGradeBonusData { code = (short)it, cardBookValue = (int)it + 1 })], static it => it.code);
        // Copies of one card give the same cardID; Info keeps the last of them.
        return new(isMe: false, InventoryControl.CardMap.Values.Select(static it => new CardBookCardData { cardID = it.Card!.Code, grade = it.Grade }));
    }

    [Sample("Custom/Popup_CardBook_GradeUp")]
    private static void GradeUp(SceneObject shown) => shown.Get<Popup>()!.Open(new GradeUpPopup.Params { recycle = false }, null, static popup =>
    {
        for (int i = 0; i < Names.Length; i++)
        {
            GradeUpView view = Layouts.Create("CardBook/GradeUp", ((GradeUpPopup)popup).itemBase.Content)!.Get<GradeUpView>()!;
            view.status.emblem.emblem.Sprite = VectorArt.Get($"emblems/{Emblems[i]}");
            view.status.Show(null, CardGrade.B + i, 0.2f * i + 0.3f, 12, false);
            view.groupName.Value = Names[i];
        }
    }, null, false);
}
