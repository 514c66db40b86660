/*
 * Runs the scene from its opening to the player's choice, and hands keys, view events and messages
 * to the handlers. OnOpen binds the view and starts Enter, which walks through the steps of STATE,
 * fills the hidden screen with ShowAll and then shows it in WaitDone. State guards what comes
 * late: keys, Refresh and messages about the player count just in WaitDone, and Enter stops when a
 * step ends in another state than it began in. OnUpdate shares the arrows with CanvasFocus, which
 * OnClose has to give back.
 */
using System.Collections;

namespace Lumora;

/// <summary>Drives the choice of a song.</summary>
public partial class SelectMusicScene : Scene
{
    /// <summary>
    /// The order counts: OnBack lets the player leave in the states up to WaitDone and in none
    /// after it, so a new state has to go on the proper side.
    /// </summary>
    public enum STATE
    {
        TakeHeadphone,
        Help = 2,
        LoadingData,
        Wait,

        /// <summary>The player chooses.</summary>
        WaitDone,
        InstallCheck,
        LoadRankData,
        GoToIngame,
    }

    private const float FadeSeconds = 0.25f, PreviewFadeSeconds = 0.7f, VoiceDelay = 1.5f;

    /// <summary>Seconds after which the songs appear without what the server still has to say.</summary>
    private const float Patience = 1;

    protected readonly MusicPreviewAssist preview = new();
    /// <summary>
    /// Set in OnOpen; nothing that uses it may run earlier.
    /// </summary>
    protected SelectMusicView view = null!;

    /// <summary>Nothing else is asked of the player.</summary>
    private bool HasKeys => State == (int)STATE.WaitDone && !Popup.Focused.IsAlive() && TopViewControl.Instance is not { HasOpenMenu: true };

    /// <summary>What is explained to those who come here for the first time.</summary>
    protected virtual HelpControl.STATE Help => HelpControl.STATE.Music;

    public override void OnOpen()
    {
        UserControl.OpenGuest();
        Capabilities.Add(TopViewControl.Capability, "");
        BgmPlayer.StopAll();
        SleepTimeoutWrapper.SetSystemSetting();
        if (Fade.IsActive)
            Fade.In(Color.Black, FadeSeconds, null, 0);
        view = (SelectMusicView)SceneViewComponent!;
        BindEvents();
        ListenToPlayer();
        view.ShowCost(UserControl.IsGuest ? null : GameControl.IsLeagueModeArena ? "mic" : "headphone");
        view.RefreshAprilFoolButtonsState();
        ShowSignature();
        BindRehearsal();
        BindLeagues();
        // Hidden until Enter has filled it, so that no half-made row is seen while the steps run.
        view.Hide();
        view.StartTask(Enter());
    }

    public override void OnClose()
    {
        preview.StopPreview();
        // OnUpdate switches this off while the arrows choose songs; left off, it would follow the
        // player out of the scene.
        CanvasFocus.IsOn = true;
        if (LoginControl.IsLogined)
            FavoriteControl.CheckToSendFavoriteDatas();
    }

    public override void OnUpdate()
    {
        SleepTimeoutWrapper.UpdateSystemSetting();
        // Has to run each frame, before the returns below, so that a fade of the preview goes on
        // under a popup or during a start.
        preview.UpdateStopPreviewVolume();
        // The arrows choose songs here, not buttons.
        bool hadKeys = !CanvasFocus.IsOn;
        // Written after hadKeys has read the last frame's value. In the frame after a popup closes
        // HasKeys is true but hadKeys still false, so keys count from the next frame on.
        CanvasFocus.IsOn = !HasKeys;
        // The key that has just closed a menu does nothing else.
        if (!HasKeys || !hadKeys)
            return;
        if (view.slotView.IsAtRest)
            OnRest();
        if (DeviceInput.WasTyped(Key.Left))
            view.slotView.scroller.Turn(-1);
        if (DeviceInput.WasTyped(Key.Right))
            view.slotView.scroller.Turn(1);
        if (DeviceInput.WasTyped(Key.Home))
            view.slotView.JumpToDataIndex(0, isTween: true);
        // Needs no limit here: up from HARD and down from 0, which gives -1, are out of range, and
        // OnDifficult refuses them without a sound.
        if (DeviceInput.WasTyped(Key.Up))
            OnDifficult((int)GameControl.SelectedDifficult + 1);
        if (DeviceInput.WasTyped(Key.Down))
            OnDifficult((int)GameControl.SelectedDifficult - 1);
        if (DeviceInput.WentDown(Key.Return) || DeviceInput.WentDown(Key.Space))
            OnEnter();
    }

    /// <summary>Back to the lobby.</summary>
    public override void OnBack()
    {
        // Once a song was started, or the scene is being left, nothing leads back.
        if (State is < 0 or > (int)STATE.WaitDone)
            return;
        SoundFx.Play(AssetControl.SOUND_CANCEL);
        preview.StopPreviewWithFadeOut(FadeSeconds);
        // The songs stay until the lobby is there: nobody looks at an empty stage.
        SetStateOpenScene(SceneControl.SCENE_TYPE.Lobby);
    }

    public override void Refresh()
    {
        // Earlier there is nothing to renew, since ShowAll sorts everything itself; later the row
        // must not change under a song that is being started.
        if (State == (int)STATE.WaitDone)
            OnApplySort(-1, isShow: false);
    }

    public void StopPreview() => preview.StopPreview();

    public void PlayPreview() => preview.PlayPreview();

    /// <summary>What the screen needs from the server, before it appears. It appears whatever the server says, and when it says nothing.</summary>
    protected virtual IEnumerator SetStateLoadingData()
    {
        (bool, int) order = Order;
        // Runs when the answer comes, perhaps long after this step. An answer after 0.4 seconds
        // finds LoadingData and does nothing, as ShowAll is still to come; one after 3 seconds
        // finds WaitDone and renews the row, sorting anew if the order differs from the one noted
        // before the request.
        Flow<int> favorites = new(_ =>
        {
            if (State != (int)STATE.WaitDone)
                return;
            // What the player had chosen may hold only now.
            if (Order != order)
                OnApplySort(-1, isShow: false);
            else
                view.slotView.Refresh();
        });
        FavoriteControl.GetFavoriteDatas(favorites.End);
        // Ends with the answer or when Patience is over, whichever is first. The request is not
        // called off, so a late answer still reaches the callback.
        for (double start = Clock.RealTime; !favorites.IsDone && Clock.RealTime - start < Patience;)
            yield return Until.NextFrame;
    }

    /// <summary>From the opening to the moment in which the player chooses. A guest has nothing to come from the server.</summary>
    private IEnumerator Enter()
    {
        (STATE, Func<IEnumerator>)[] steps =
        [
            (STATE.TakeHeadphone, static () => UntilEnd(TakeHeadphoneAssist.Open)),
            (STATE.Help, () => UntilEnd(done => HelpAssist.Open(Help, done))),
            (STATE.LoadingData, SetStateLoadingData),
        ];
        foreach ((STATE state, Func<IEnumerator> begin) in LoginControl.IsLogined ? steps : [])
        {
            SetState(state);
            // The step is walked by hand, its waits passed on one by one, so that it belongs to
            // this task and the state can be checked as soon as it ends.
            for (IEnumerator step = begin(); step.MoveNext();)
                yield return step.Current;
            // The player has turned back already.
            if (State != (int)state)
                yield break;
        }
        // ShowAll moves the row, and OnMiddle ignores that while State is Wait; with WaitDone set
        // earlier, filling the row could sound and select as if the player had done it.
        SetState(STATE.Wait);
        ShowAll();
        SetState(STATE.WaitDone);
        view.Show();
        ServerNoticeControl.StartServerNotice();
        // The state is asked again after the wait, because a song may have been started or the
        // scene left within it.
        yield return Until.Seconds(VoiceDelay);
        if (State == (int)STATE.WaitDone && VoiceControl.IsVoiceUse(VoiceControl.VoiceType.InSelectMusicScene))
            VoiceControl.PlayVoice(VoiceControl.VoiceType.InSelectMusicScene);
    }

    /// <summary>
    /// Turns something that reports its end through a callback into a step that Enter can walk.
    /// </summary>
    private static IEnumerator UntilEnd(Action<Action> begin)
    {
        yield return Flow.Of(begin);
    }

    private void ShowSignature() => view.SetStartBtn(ArtistPackDataControl.SignatureOn(1));

    /// <summary>
    /// The order matters. The list and the unlock mission are brought up to date first because
    /// AutoSelectMusic picks from them; the song is chosen before OnApplySort, which opens its
    /// folder and brings it into the middle.
    /// </summary>
    protected virtual void ShowAll()
    {
        MusicControl.UpdateDisplayList();
        GameControl.UnlockMission.Update();
        RecordControl.CheckMonthlyAchievementTime();
        ShowCollectEvent();
        AutoSelectMusic();
        SetDifficult(GameControl.SelectedDifficult);
        OnApplySort(-1, isShow: false);
        // OnApplySort has already dropped favourites and filters that left nothing, so an empty
        // row here means that there is no song at all, and closing the popup leads back.
        if (SelectMusicControl.DisplayList.Count == 0)
            ViewControl.OpenPopup("System/Popup_Exception_1Btn", new()
            {
                icon = LocaleControl.GetString(123301001),
                title = LocaleControl.GetString(91000008),
                message = LocaleControl.GetString(91000016),
                btnOkText = LocaleControl.GetString(120604001),
            }, (_, _) => OnBack());
    }

    private void BindEvents()
    {
        view.BindEvent(SelectMusicView.EVENT.Start, (_, _) => OnStart());
        // The view has to send a number with the events that are cast here and below; the cast
        // throws on null.
        view.BindEvent(SelectMusicView.EVENT.Difficult, (_, index) => OnDifficult((int)index!));
        view.BindEvent(SelectMusicView.EVENT.Sort, (_, index) => OnOption((SelectMusicControl.OPTION)index!));
        view.BindEvent(SelectMusicView.EVENT.SortSelect, (_, index) => OnFavoriteSelect((int)index!));
        view.BindEvent(SelectMusicView.EVENT.FavoriteToggle, (_, _) => OnFavoriteToggle(playFxOff: false));
        view.BindEvent(SelectMusicView.EVENT.Record, (_, _) => OnRecord());
        view.BindEvent(SelectMusicView.EVENT.SelectGroup, (_, _) => OnSelectGroup());
        view.BindEvent(SelectMusicView.EVENT.Challenge, (_, _) => OnChallenge());
        view.BindEvent(SelectMusicView.EVENT.Info, (_, _) => OnInfo());
        view.BindEvent(SelectMusicView.EVENT.CollectEvent, (_, _) => OnCollectEvent());
        view.slotView.BindEvent(SelectMusicSlotView.EVENT.Slot, (_, index) => OnSelect((int)index!));
        view.slotView.BindEvent(SelectMusicSlotView.EVENT.Middle, (_, index) => OnMiddle((int)index!));
    }

    private void ListenToPlayer()
    {
        Hear("com.vexmoor.account.user.profile", ShowMyRecord);
        Hear("com.vexmoor.account.user.nickname", ShowMyRecord);
        Hear("com.vexmoor.autograph.selectmusic.refresh", ShowSignature);
        Hear(InventoryControl.GetKey, ShowDeck);
        Hear(InventoryControl.EquipKey, ShowDeck);
        Hear(InventoryControl.UnequipKey, ShowDeck);

        // A message outside WaitDone is dropped, not kept for later, and its content is not passed
        // on: show has to find the present values itself.
        void Hear(string what, Action show) => Listen<string, object[]>(what, _ =>
        {
            if (State == (int)STATE.WaitDone)
                show();
        });
    }
}
