/*
 * Connects the shared book to its view. OnOpen settles which book is shown, subscribes to the
 * broadcasts sent when cards are registered, binds the view's events and then restores the place
 * the player left. Drawing goes through Refresh and the smaller Show methods, which read the book
 * afresh. Marks, goals and favourites are drawn for the player's own book only.
 */
using EVENT = Lumora.CardBookView.EVENT;
using GroupItem = Lumora.CardBookControl.GroupItem;
using TABTYPE = Lumora.CardBookView.TABTYPE;
using TYPE = Lumora.CollectionAchievementDataControl.TYPE;

namespace Lumora;

/// <summary>Drives the scene that shows a card book: the player's own, or that of somebody else.</summary>
public partial class CardBookScene : Scene
{
    private CardBookView view = null!;
    /// <summary>
    /// Counted from 0 and kept in range by ShowPage.
    /// </summary>
    private int page;

    /// <summary>
    /// Usable only once OnOpen has found a book; Refresh checks for itself because it can be called
    /// without one.
    /// </summary>
    private static CardBookControl.Info Book => CardBookControl.SharedInfo!;

    /// <summary>
    /// Person must therefore be set on another player's book before the scene draws it, or it
    /// passes for the player's own.
    /// </summary>
    private static bool IsMe => Book.Person is null;

    public override void OnOpen()
    {
        Capabilities.Add(TopViewControl.Capability, "");
        BgmPlayer.PlaySingle(AssetControl.BGM_MAIN);
        view = (CardBookView)SceneViewComponent!;
        Fade.Close();
        // A book chosen through ShareOwn or ShareOther stays; the own one is just the fallback.
        CardBookControl.SharedInfo ??= CardBookControl.MyInfo;
        if (CardBookControl.SharedInfo is null)
            return;
        Listen<string, bool>("com.vexmoor.cardbook.card.new", _ => Refresh());
        Listen<string, bool>("com.vexmoor.cardbook.collection", _ => ShowCollection());
        Listen<string, bool>("com.vexmoor.cardbook.user.favoritegroup.refresh", _ => ShowFavorites());
        Listen<string, bool>("com.vexmoor.cardbook.bestCard", _ => view.ShowBest(Book.BestCardBook));
        On(EVENT.AllCard, static _ => ViewControl.OpenPopup("Custom/Popup_CardBook_All", new CardBookAllPopup.Params { book = Book }, null));
        On(EVENT.Inventory, _ => LeaveFor(SceneControl.SCENE_TYPE.Inventory));
        On(EVENT.Store, static _ => OpenStore(null));
        On(EVENT.LiveBook, static _ => ViewControl.OpenLiveThemeBook());
        On(EVENT.SelectGroup, _ => ChangeGroupAssist.Open(-1, (isOk, code) => OpenGroup(isOk ? Book.FindGroup(code) : null), false));
        On(EVENT.Group, group => OpenGroup((GroupItem?)group));
        On(EVENT.Reward, static ladder => CardBookControl.GetReward((TYPE)ladder!));
        // The argument is a step, not a page number; ShowPage clamps a step beyond either end.
        On(EVENT.Page, by => ShowPage(page + (int)by!));
        On(EVENT.Tab, tab =>
        {
            view.Tab = (TABTYPE)tab!;
            ShowPage(0);
        });
        view.ShowOwner(Book.Person);
        view.btnLiveBook.SetActive(IsMe && LiveThemeControl.IsLiveThemeOpen);
        // Another player's book opens on the groups. The own one opens on the main tab, unless a
        // card's stage was opened from the group tab.
        view.Tab = IsMe && !CardBookControl.IsCardbookTapGroup ? TABTYPE.MAIN : TABTYPE.GROUP_VIEW;
        // Set before Refresh, so that the restored page is drawn without the turning animation.
        page = CardBookControl.GroupPageValue;
        Refresh();
        // The place is cleared before the group opens, so a later visit starts afresh.
        // LastOpenCard and LastScrollPosition are left alone, because the detail popup still needs
        // them and resets them itself.
        GroupItem? left = CardBookControl.LastOpenGroup;
        (CardBookControl.LastOpenGroup, CardBookControl.IsCardbookTapGroup, CardBookControl.GroupPageValue) = (null, false, 0);
        OpenGroup(left);
        HelpAssist.Open(HelpControl.STATE.CardBook, ServerNoticeControl.StartServerNotice);

        void On(EVENT what, Action<object?> handler) => view.BindEvent(what, (_, argument) =>
        {
            SoundFx.Play(AssetControl.SOUND_SELECT);
            handler(argument);
        });
    }

    public override void OnClose() => CardBookControl.SaveFavoriteList();

    public override void OnBack()
    {
        SoundFx.Play(AssetControl.SOUND_CLOSE);
        CardBookControl.CheckNewMarks();
        // Whoever came from their own page sees it again on the way back.
        if (InfoAssist.SavedInfoPopup)
            InfoAssist.Open(isChangeScene => Return(!isChangeScene));
        else
            Return(true);

        // When InfoAssist reports a change of scene, isWanted is false and no second change is
        // started.
        void Return(bool isWanted)
        {
            if (isWanted)
                LeaveFor(SceneControl.PrevSceneId);
        }
    }

    public override void Refresh()
    {
        if (CardBookControl.SharedInfo is null)
            return;
        // Comes first because the pages are cut from GroupList in its sorted order.
        Book.Sort();
        view.ShowBest(Book.BestCardBook);
        ShowFavorites();
        ShowCollection();
        ShowPage(page);
    }

    private void ShowFavorites()
    {
        // Codes for which the book has no group are dropped.
        if (IsMe)
            view.ShowFavorites([.. (UserControl.CardFavoriteGroupList ?? []).Select(Book.FindGroup).OfType<GroupItem>()]);
    }

    private void ShowCollection()
    {
        foreach (TYPE ladder in Enum.GetValues<TYPE>())
        {
            (int reached, int total) = ladder == TYPE.CARD ? (Book.Count, Book.MaxCount) : (Book.GetThemePoint(false), Book.GetThemePoint(true));
            view.ShowPoints(ladder, reached, total);
            if (IsMe)
                view.goals[(int)ladder].Show(ladder, reached, total);
        }
        ShowMarks();
    }

    private void ShowMarks() => view.ShowMarks(IsMe && CardBookControl.IsCollectionNewMark, IsMe && CardBookControl.IsGroupNewMark);

    private void ShowPage(int number)
    {
        // Rounds up: 10 groups in 4 slots make (10 + 3) / 4 = 3 pages. An empty book still has one
        // page.
        int size = view.slots.Length, count = Math.Max((Book.GroupList.Count + size - 1) / size, 1);
        number = Math.Clamp(number, 0, count - 1);
        // Compared after clamping, so a step past the last page plays nothing.
        if (number != page)
            view.page.Play(number > page ? "Next" : "Previous");
        page = number;
        view.ShowPage([.. Book.GroupList.Skip(page * size).Take(size)], page, count);
    }
}
