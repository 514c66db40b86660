/*
 * Binds the events of LiveThemeBookView to actions and keeps the open card and the chosen group
 * for them. OnOpen wires the handlers before the first Refresh; later news under
 * LiveThemeControl.GetKey shows the filtered themes again. Leader, equip and background run as
 * coroutines on the view: they ask if another would be displaced, then call LiveThemeControl
 * through Change, which renews the open card's part of the view. Handlers that use
 * currentLiveThemeCard rely on OpenCard having set it.
 */
using System.Collections;
using EVENT = Lumora.LiveThemeBookView.EVENT;
using ThemeCardItem = Lumora.LiveThemeControl.ThemeCardItem;

namespace Lumora;

/// <summary>Drives the scene in which the player leafs through the live themes, looks at their cards and puts them to use.</summary>
public class LiveThemeBookScene : Scene
{
    private const int AllGroups = 181417002;
    private const int LeadsAnother = 91, HasAnotherCard = 93, HasAnotherBackground = 94, Failed = 96;

    private LiveThemeBookView view = null!;

    /// <summary>The card that is open, or was last.</summary>
    private ThemeCardItem? currentLiveThemeCard;

    /// <summary>Whose themes are shown; -1 for all.</summary>
    private int selectGroupID = -1;

    public override void OnOpen()
    {
        Capabilities.Add(TopViewControl.Capability, "");
        BgmPlayer.PlaySingle(AssetControl.BGM_LIVETHEME);
        view = (LiveThemeBookView)SceneViewComponent!;
        Fade.Close();
        Listen<string, object[]>(LiveThemeControl.GetKey, _ => Refresh());
        On(EVENT.Group, _ => ChooseGroup());
        On(EVENT.Store, _ =>
        {
            if (view.IsOpen)
                view.Close(currentLiveThemeCard!);
            CardBookScene.OpenStore(null);
        });
        On(EVENT.CardBook, static _ => ViewControl.OpenCardBook());
        On(EVENT.PreviewMyCard, _ => ShowDeck());
        On(EVENT.Card, holder => OpenCard((LiveThemeHolder)holder!));
        On(EVENT.LiveMode, _ => LiveThemeAssist.Open(currentLiveThemeCard!));
        On(EVENT.Look, _ => LiveThemeBackgroundAssist.Open());
        On(EVENT.Leader, half => view.StartTask(ChangeLeader((LiveThemeItemView)half!)));
        // Equip and background share Use; they differ in the question, the flag read, the test for
        // a rival and the server call.
        On(EVENT.Equip, _ => view.StartTask(Use(HasAnotherCard, static it => it.IsEquip, IsPlaceTaken, LiveThemeControl.Equip)));
        On(EVENT.Background, _ => view.StartTask(Use(HasAnotherBackground, static it => it.IsBackground, HasBackground, LiveThemeControl.ApplyBackground)));
        Refresh();
        HelpAssist.Open(HelpControl.STATE.LiveTheme, ServerNoticeControl.StartServerNotice);

        // Plays the select sound before the handler, which gets the view's argument: a holder for
        // Card, half a page for Leader.
        void On(EVENT what, Action<object?> handler) => view.BindEvent(what, (_, argument) =>
        {
            SoundFx.Play(AssetControl.SOUND_SELECT);
            handler(argument);
        });
    }

    public override void OnBack()
    {
        SoundFx.Play(AssetControl.SOUND_CLOSE);
        // An open card is closed first; the scene is left, and the new marks hidden, only from the
        // book itself.
        if (view.IsOpen)
        {
            view.Close(currentLiveThemeCard!);
            return;
        }
        LiveThemeControl.HideNewMark();
        LeaveFor(SceneControl.PrevSceneId);
    }

    public override void OnClose() => SceneControl.IsUpdateGC = true;

    public override void Refresh() => view.Show([.. LiveThemeControl.AllLiveThemeList.Where(it => selectGroupID == -1 || it.GroupCode == selectGroupID)]);

    /// <summary>
    /// A group without a deck gives null here, which does not equal true, so the place counts as
    /// free.
    /// </summary>
    private static bool IsPlaceTaken(ThemeCardItem card) =>
        InventoryControl.FindToGroupItem(card.GroupCode)?.IsExistLiveThemeCard(card.GetArtistIndex()) == true;

    private static bool HasBackground(ThemeCardItem card) => InventoryControl.FindToGroupItem(card.GroupCode)?.IsEquipBackground() == true;

    private void ChooseGroup() => ChangeGroupAssist.Open(true, selectGroupID, (isOk, code) =>
    {
        if (!isOk)
            return;
        selectGroupID = code;
        // A code that belongs to no group gets the text for all groups.
        view.groupName.Value = GroupControl.Find(code)?.Name ?? LocaleControl.GetString(AllGroups);
        Refresh();
    });

    private void OpenCard(LiveThemeHolder holder)
    {
        if (holder.Item is not { } card)
            return;
        currentLiveThemeCard = card;
        LiveThemeControl.SelectedLiveThemeCardCode = card.CardID;
        view.Open(holder, card);
    }

    private void ShowDeck()
    {
        if (InventoryControl.FindToGroupItem(currentLiveThemeCard!.GroupCode) is { } deck)
            ViewControl.OpenPopup("Custom/Popup_LiveTheme_PreviewMyCards", new LiveThemePreviewCardPopup.Params { deck = deck }, null);
    }

    /// <summary>The leader steps back when it is pressed again.</summary>
    private IEnumerator ChangeLeader(LiveThemeItemView half)
    {
        short theme = half.Theme!.Code;
        // Pressing the theme that leads gives false, which ends its lead. With 5 leading, pressing
        // 7 gives true and asks first; a negative leader code means nobody is displaced, so the
        // question is skipped.
        bool isSet = !LiveThemeControl.IsLiveThemeLeaderCode(theme);
        if (isSet && LiveThemeControl.LiveThemeLeaderCode >= 0)
        {
            PopupAnswer sure = ViewControl.Ask(LeadsAnother);
            yield return sure;
            if (!sure.IsOk)
                yield break;
        }
        yield return view.StartTask(Change(done => LiveThemeControl.SetLeader(done, theme, isSet), () => view.ShowLeader(half)));
    }

    /// <summary>Puts the open card to use, or no longer.</summary>
    /// <param name="question">Asked when it would take the place of another.</param>
    /// <param name="isUsed">As it is now.</param>
    /// <param name="isTaken">Another card has the place.</param>
    /// <param name="call">Tells the server.</param>
    private IEnumerator Use(int question, Predicate<ThemeCardItem> isUsed, Predicate<ThemeCardItem> isTaken, Action<Action<int>?, short, bool> call)
    {
        // Held in a local because the field can change while the question is open, and question
        // and call must mean the same card.
        ThemeCardItem card = currentLiveThemeCard!;
        // Use works as a toggle. Taking a card out of use displaces nothing, so it goes to the
        // server without a question.
        bool isWanted = !isUsed(card);
        if (isWanted && isTaken(card))
        {
            PopupAnswer sure = ViewControl.Ask(question);
            yield return sure;
            if (!sure.IsOk)
                yield break;
        }
        yield return view.StartTask(Change(done => call(done, card.CardID, isWanted), static () => { }));
    }

    /// <summary>
    /// Makes a Flow of the callback call so that it can be waited for; its answer is the number
    /// given to the callback. On any answer but Succeeded the failure popup comes and changed does
    /// not run.
    /// </summary>
    private IEnumerator Change(Action<Action<int>> call, Action changed)
    {
        Flow<int> change = Flow.Of(call);
        yield return LoadingIndicator.While(change);
        if (change.Answer != GameControl.Succeeded)
        {
            yield return ViewControl.Ask(Failed);
            yield break;
        }
        changed();
        // The card may have been closed while the server was answering; the book alone has no card
        // buttons to renew.
        if (view.IsOpen)
            view.themeSelectView.RefreshUse(currentLiveThemeCard!);
    }
}
