/*
 * Opens the lobby, ties its buttons to what they lead to and starts the greeting. OnOpen takes the
 * view, binds the handlers and runs Greet as a task on the view; Greet ends in Welcome, which
 * shows the hub and the news. From then on presses arrive as events of the views, while OnUpdate
 * refreshes some marks each frame and fetches what has ended.
 */
namespace Lumora;

/// <summary>Drives the hub of the game: greets the player, then leads wherever the buttons say.</summary>
public partial class LobbyScene : Scene
{
    private LobbyView view = null!;

    public override void OnOpen()
    {
        Capabilities.Add(TopViewControl.Capability, "");
        // Comes before the binding, the listening and the greeting, which all use it.
        view = (LobbyView)SceneViewComponent!;
        BgmPlayer.PlaySingle(AssetControl.BGM_MAIN);
        Fade.Close();
        GameControl.SelectedRehearsal = Rehearsal.STANDARD;
        if (UserControl.IsOpened)
            MyLobbyControl.RefreshMyBG();
        BindButtons();
        ListenForMarks();
        view.StartTask(Greet());
    }

    /// <summary>
    /// The greeting switches this on while its steps run; leaving in the middle of it would
    /// otherwise carry it over to the next scene.
    /// </summary>
    public override void OnClose() => ApiExceptControl.IsOptional = false;

    /// <summary>
    /// These marks are read from the controls each frame, unlike those that wait for a broadcast.
    /// </summary>
    public override void OnUpdate()
    {
        view.cardBookNewMark.SetActive(HasNewInCollection);
        view.storeNewMark.SetActive(ADControl.HasStoreGift);
        view.myLobbyView.ShowPresents();
        FetchWhatIsOver();
    }

    /// <summary>
    /// With the panels cleared away, going back first returns them; only with the panels in place
    /// does it ask about leaving the game.
    /// </summary>
    public override void OnBack()
    {
        if (view.ArePanelsAway)
            view.SwitchPanels();
        else
            ViewControl.OpenExitPopup();
    }

    private void BindButtons()
    {
        // Bound without Answer, which would play the selection sound as well: here the voice takes
        // its place when one is in use.
        view.BindEvent(LobbyView.EVENT.Ready, (_, _) =>
        {
            if (VoiceControl.IsVoiceUse(VoiceControl.VoiceType.Lobby_Ready))
                VoiceControl.PlayVoice(VoiceControl.VoiceType.Lobby_Ready);
            else
                SoundFx.Play(AssetControl.SOUND_SELECT);
            LeaveFor(SceneControl.SCENE_TYPE.SelectMusic);
        });
        Bind(LobbyView.EVENT.Inventory, () => LeaveFor(SceneControl.SCENE_TYPE.Inventory));
        Bind(LobbyView.EVENT.MyCollection, ViewControl.OpenMyCollectionPopupOrCardBookScene);
        Bind(LobbyView.EVENT.Mission, static () => MissionAssist.Open(null, MissionPopup.TAP.Daily));
        Bind(LobbyView.EVENT.Store, static () => StoreAssist.Open(StorePopup.TYPE.NewBanner, null, null, PaymentCategory.MAX, -1));
        Bind(LobbyView.EVENT.MissionEvent, static () => EventManagementAssist.Open(null));
        Bind(LobbyView.EVENT.Message, static () => MessageAssist.Open(null));
        Bind(LobbyView.EVENT.MyLobbyEffect, view.SwitchPanels);
        view.BindEvent(LobbyView.EVENT.ThemeCard, (_, holder) =>
        {
            // A holder without a card, or with one the player does not have, stays silent: no
            // sound and no popup.
            if (((LiveThemeHolder)holder!).Item is { IsHave: true } card)
                Answer(() => LiveThemeAssist.Open(card));
        });
        view.newsView.BindEvent(LobbyNewsView.EVENT.Item, (_, news) => OnNewsItem((NewsControl.Data)news!));
        view.newsView.BindEvent(LobbyNewsView.EVENT.Events, static (_, _) => Answer(static () => EventBannersAssist.Open(null)));

        BindPanel(LobbyMyLobbyView.EVENT.Store, static () => MyLobbyAssist.OnBgStore(null));
        BindPanel(LobbyMyLobbyView.EVENT.StarPass, static () => StarPassAssist.Open(null, StarPassAssist.OPEN_TYPE.BANNER));
        BindPanel(LobbyMyLobbyView.EVENT.Membership, static () => ViewControl.OpenMembershipPopup(null));
        BindPanel(LobbyMyLobbyView.EVENT.League, static () => LeagueAssist.Open(LeaguePopup.TYPE.WeeklyLeague));
        BindPanel(LobbyMyLobbyView.EVENT.Arena, static () => LeagueAssist.Open(LeaguePopup.TYPE.Arena));
        BindPanel(LobbyMyLobbyView.EVENT.LumLeague, static () => UriExecuteControl.OpenUri(new("zr://lumora"), external: false));
        BindPanel(LobbyMyLobbyView.EVENT.Attendance, static () => AttendanceAssist.Open(forceUpdate: true));
        BindPanel(LobbyMyLobbyView.EVENT.EventAttendance, static () => EventAttendanceAssist.Open());
        BindPanel(LobbyMyLobbyView.EVENT.Playtime, static () => PlaytimeAttendanceAssist.Open());

        // Bind serves the events of the hub, BindPanel those of the own corner; both end in
        // Answer, so the sound is the same.
        void Bind(LobbyView.EVENT pressed, Action open) => view.BindEvent(pressed, (_, _) => Answer(open));
        void BindPanel(LobbyMyLobbyView.EVENT pressed, Action open) => view.myLobbyView.BindEvent(pressed, (_, _) => Answer(open));

        static void Answer(Action open)
        {
            SoundFx.Play(AssetControl.SOUND_SELECT);
            open();
        }
    }

    /// <summary>What has ended while it stood there makes room for newer news, and leads to its next time if that runs already.</summary>
    private void OnNewsItem(NewsControl.Data news)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        if (news.IsDisplayed)
        {
            Open(news);
            return;
        }
        NewsControl.LastTime = default;
        NewsControl.GetNewsData(_ =>
        {
            ShowNews();
            // Matched by index and not by object, since the list has just been fetched. If news 7
            // had ended and the new list holds a 7, that one opens; otherwise only the pages
            // change.
            if (NewsControl.LobbyDisplayList.Find(it => it.Raw.index == news.Raw.index) is { } next)
                Open(next);
        });

        // Expects news with an address; the null check is waived here.
        static void Open(NewsControl.Data it) => UriExecuteControl.OpenUri(it.Uri!, it.External, null, null);
    }

    /// <summary>
    /// Runs at the welcome, on the news broadcast and after a fetch from OnNewsItem. An empty list
    /// hides the news view.
    /// </summary>
    private void ShowNews() => view.newsView.SetNews(NewsControl.LobbyDisplayList, NewsControl.RefreshTime);
}
