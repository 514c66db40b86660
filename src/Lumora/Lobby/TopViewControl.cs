namespace Lumora;

/// <summary>Drives the bar over the scenes: keeps its numbers up to date, opens what its buttons lead to, and lets it come and go with the scenes.</summary>
public sealed class TopViewControl : Component
{
    /// <summary>What a scene declares that has the bar.</summary>
    public const string Capability = "topView";

    private const int FirstLock = 7771, Locks = 5;
    private const int MostCoins = 9_999_999, MostRhythmPoints = 999_999_999;

    public TopView topView = null!;

    public static TopViewControl? Instance { get; private set; }

    public bool IsOpened { get; private set; }

    /// <summary>A bit for each overlay that keeps the player off the scene: popups, fade, loading indicator, wait, hidden scene.</summary>
    public uint ScreenLockFlags { get; private set; }

    public bool IsScreenLocked => ScreenLockFlags != 0;

    protected override void Awake() => Instance ??= this;

    protected override void OnDestroy()
    {
        Close();
        if (Instance == this)
            Instance = null;
    }

    public void Open()
    {
        IsOpened = true;
        Popup.CloseSound = AssetControl.SOUND_CLOSE;
        Popup.CancelSound = AssetControl.SOUND_CANCEL;
        Popup.DecideSound = AssetControl.SOUND_DECIDE;
        Popup.SelectSound = AssetControl.SOUND_SELECT;
        Popup.OnPopupShowEvents += HideSceneBehindPopup;
        ListenToPlayer();
        for (int code = FirstLock; code < FirstLock + Locks; code++)
        {
            int told = code;
            this.Listen<int, bool>(code, on => OnScreenLocked(told, on));
        }
        BindButtons();
        ViewControl.InnerOpen();
    }

    public void Close()
    {
        if (!IsOpened)
            return;
        IsOpened = false;
        Popup.OnPopupShowEvents -= HideSceneBehindPopup;
        Popup.CloseSound = Popup.CancelSound = Popup.DecideSound = Popup.SelectSound = null;
        ViewControl.InnerClose();
    }

    /// <summary>Fits the bar, and what lies behind all scenes, to the scene that has just opened.</summary>
    public void UpdateScene(SceneControl.SCENE_TYPE scene)
    {
        topView.Hide();
        ShowBackground(scene);
        if (scene is SceneControl.SCENE_TYPE.Lobby or SceneControl.SCENE_TYPE.CardBook or SceneControl.SCENE_TYPE.LiveThemeBook
            or SceneControl.SCENE_TYPE.Inventory && !SceneControl.IsFromSongs)
            GameControl.LeagueMode = GameControl.LEAGUE_TYPE.Weekly;
        SetSwitchPay(scene == SceneControl.SCENE_TYPE.Inventory ? GameControl.LEAGUE_TYPE.Weekly : GameControl.LeagueMode);
        topView.SetButtons(hasMenus: scene != SceneControl.SCENE_TYPE.Result, hasShare: scene == SceneControl.SCENE_TYPE.Result);
        // The lobby greets the player first.
        TouchLockEnable(scene == SceneControl.SCENE_TYPE.Lobby);
        if (!SceneControl.IsHideScene)
            ShowBar();
    }

    public void HideSceneLayout()
    {
        BroadcastTunnel<int, bool>.Notify(SceneControl.SCREEN_LOCK, true);
        if (SceneControl.SceneInstance?.SceneViewComponent is { } view && view.IsAlive())
            view.HideCanvases();
        topView.Hide();
    }

    public void ShowSceneLayout()
    {
        BroadcastTunnel<int, bool>.Notify(SceneControl.SCREEN_LOCK, false);
        if (SceneControl.SceneInstance?.SceneViewComponent is { } view && view.IsAlive())
            view.ShowCanvases();
        ShowBar();
    }

    /// <summary>Keeps fingers off the bar.</summary>
    public void TouchLockEnable(bool enable) => topView.TouchLockEnable = enable;

    /// <summary>Shows the tickets that a play of that league costs.</summary>
    public void SetSwitchPay(GameControl.LEAGUE_TYPE league) => topView.SetSwitchLeaguePay(league);

    /// <summary>Shows how tickets of the present league go; the player's own state stays as it is.</summary>
    /// <param name="count">So many there were.</param>
    /// <param name="minus">So many go.</param>
    /// <param name="callback">Runs at the end.</param>
    public void PlayConsumeTicket(int count, int minus, Action? callback)
    {
        if (GameControl.IsLeagueModeArena)
            topView.PlayConsumeMicTicket(count, minus, callback);
        else
            topView.PlayConsumeTicket(count, minus, callback);
    }

    public bool HasOpenMenu => topView.cancelArea.ActiveSelf;

    /// <returns>Whether a menu of the bar was open.</returns>
    public bool CloseMenus()
    {
        bool wasOpen = HasOpenMenu;
        topView.SetCancelArea(false);
        return wasOpen;
    }

    public void RefreshHelpButton(bool isShown) => topView.helpButton.SetActive(isShown);

    public void RefreshShareButton(bool isShown) => topView.shareButton.SetActive(isShown);

    /// <summary>Each code has its bit; others have none.</summary>
    public void OnScreenLocked(int code, bool on)
    {
        uint flag = code is >= FirstLock and < FirstLock + Locks ? 1u << code - FirstLock : 0;
        ScreenLockFlags = on ? ScreenLockFlags | flag : ScreenLockFlags & ~flag;
    }

    private void ShowBar()
    {
        if (SceneControl.SceneInstance?.Capabilities.ContainsKey(Capability) == true)
            topView.Show();
    }

    /// <summary>A movie, unless the scene has a stage. The title may have a picture or a movie of its own.</summary>
    private static void ShowBackground(SceneControl.SCENE_TYPE scene)
    {
        VideoControl? movie = VideoControl.Instance;
        BackgroundImage? picture = BackgroundImage.Instance;
        movie?.Hide();
        picture?.HideBackgroundImage();
        switch (scene)
        {
            case SceneControl.SCENE_TYPE.Title when picture is { IsValid: true } && movie is { IsUseManifestURL: false }:
                picture.ShowBackgroundImage();
                movie.HideDisplay();
                break;
            case SceneControl.SCENE_TYPE.Title when movie is { IsUseManifestURL: true }:
                movie.Open(scene);
                StageLayer.Instance?.GiveWay();
                break;
            case SceneControl.SCENE_TYPE.Ingame:
                movie?.Close();
                break;
            default:
                if (World.First<Backdrop>() is null)
                    movie?.Open(scene);
                break;
        }
    }

    private static void HideSceneBehindPopup(bool isHiding)
    {
        if (isHiding)
            SceneControl.HideScene();
        else
            SceneControl.ShowScene();
    }

    /// <summary>The bar writes everything anew when it appears, so what happens meanwhile may pass it by: its numbers then run to where they are.</summary>
    private void ListenToPlayer()
    {
        Action refreshAll = () => { };
        Show("profile", () => topView.profile.UpdateFace(ViewControl.ToProfilePath(UserControl.ProfileCode)));
        Show("nickname", () => topView.nickNameInfo.SetNickName(SpecialUserControl.GetNickNameParam()));
        Show("league", () => topView.RefreshLeague(LeagueControl.LeagueClass, LeagueControl.ClassName));
        Show("diamond", () => topView.diamond.Value = Math.Min(UserControl.Diamond, MostCoins));
        Show("rhythmpoint", () => topView.rhythmPoint.Value = Math.Min(UserControl.RhythmPoint, MostRhythmPoints));
        Show("headphone", () => topView.RefreshHeadphone(UserControl.Headphone, UserControl.Headphone < UserControl.MaxRechagableHeadphone));
        Show("vexacoin", () => topView.vexaCoin.Value = Math.Min(UserControl.VexaCoin, MostCoins));
        Show("remainingtime", () => topView.RefreshRemainingTime(UserControl.HeadphoneRemainingTime));
        Show("mic", () => topView.RefreshMic(UserControl.Mic));
        Show("message", ShowMessages);
        Show("lobby.message", ShowMessages);
        Show("vexaidreward", ShowGift);
        Show("arenacoin", () => topView.arenaCoin.Value = Math.Min(UserControl.ArenaCoin, MostCoins));
        topView.BindEvent(TopView.EVENT.RefreshAll, (_, _) => refreshAll());

        void ShowMessages() => topView.messageNewMark.Show(MessageControl.NewCount);

        void ShowGift()
        {
            topView.newMark.SetActive(VexaAccountControl.GetEnableReward);
            topView.settingNewMark.SetActive(VexaAccountControl.GetEnableReward);
        }

        void Show(string what, Action write)
        {
            refreshAll += write;
            this.Listen<string, object[]>($"com.vexmoor.account.user.{what}", _ =>
            {
                if (topView.IsActivate)
                    write();
            });
        }
    }

    private void BindButtons()
    {
        Bind(TopView.EVENT.More, null);
        Bind(TopView.EVENT.PayMore, null);
        Bind(TopView.EVENT.Info, static () => InfoAssist.Open());
        BindStore(TopView.EVENT.Diamond, StorePopup.TYPE.Diamond);
        BindStore(TopView.EVENT.RhythmPoint, StorePopup.TYPE.RhythmPoint);
        BindStore(TopView.EVENT.Headphone, StorePopup.TYPE.Headphone);
        BindStore(TopView.EVENT.Special, StorePopup.TYPE.Special);
        BindStore(TopView.EVENT.ArenaCoin, StorePopup.TYPE.Special);
        BindStore(TopView.EVENT.Mic, StorePopup.TYPE.Mic);
        Bind(TopView.EVENT.Help, static () => GuideAssist.Open(GuideType.GamePlay));
        Bind(TopView.EVENT.Attendance, static () => AttendanceAssist.Open(forceUpdate: true));
        Bind(TopView.EVENT.UpdateNotice, static () => UpdateNoticeAssist.Open(isByItself: false, null));
        Bind(TopView.EVENT.Edit, static () => SettingAssist.Open());
        Bind(TopView.EVENT.Message, static () => MessageAssist.Open(null));
        topView.BindEvent(TopView.EVENT.Share, static (_, _) =>
        {
            SoundFx.Play(AssetControl.SOUND_SELECT);
            if (SceneControl.SceneId == SceneControl.SCENE_TYPE.Result)
                BroadcastTunnel<string, object[]>.Notify("com.vexmoor.topview.share", null);
        });

        void BindStore(TopView.EVENT pressed, StorePopup.TYPE page) => Bind(pressed, () => StoreAssist.Open(page, null, null, PaymentCategory.MAX, -1));

        // Whoever looks at a result leaves it first.
        void Bind(TopView.EVENT pressed, Action? open) => topView.BindEvent(pressed, (_, _) =>
        {
            SoundFx.Play(AssetControl.SOUND_SELECT);
            if (open is not null && SceneControl.SceneInstance is ResultScene result)
                result.OnLobby();
            else
                open?.Invoke();
        });
    }
}
