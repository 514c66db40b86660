namespace Lumora;

/// <summary>Drives the choice of a song.</summary>
public partial class SelectMusicScene : Scene
{
    public enum STATE
    {
        Wait = 4,
        GoToIngame = 8,
    }

    private const float FadeSeconds = 0.25f, PreviewFadeSeconds = 0.7f;

    private readonly MusicPreviewAssist preview = new();
    private SelectMusicView view = null!;

    /// <summary>Nothing else is asked of the player.</summary>
    private bool HasKeys => State == (int)STATE.Wait && !Popup.Focused.IsAlive();

    public override void OnOpen()
    {
        UserControl.OpenGuest();
        Capabilities.Add(TopViewControl.Capability, "");
        BgmPlayer.StopAll();
        SleepTimeoutWrapper.SetSystemSetting();
        LoadingIndicator.Complete();
        if (Fade.IsActive)
            Fade.In(Color.Black, FadeSeconds, null, 0);
        SetState(STATE.Wait);
        view = (SelectMusicView)SceneViewComponent!;
        BindEvents();
        MusicControl.UpdateDisplayList();
        GameControl.UnlockMission.Update();
        RecordControl.CheckMonthlyAchievementTime();
        AutoSelectMusic();
        OnApplySort(-1, isShow: false);
        view.RefreshDifficult(GameControl.SelectedDifficult);
        if (SelectMusicControl.DisplayList.Count == 0)
            ViewControl.OpenPopup("System/Popup_Exception_1Btn", new()
            {
                icon = LocaleControl.GetString(123301001),
                title = LocaleControl.GetString(91000008),
                message = LocaleControl.GetString(91000016),
                btnOkText = LocaleControl.GetString(120604001),
            }, (_, _) => OnBack());
    }

    public override void OnClose()
    {
        preview.StopPreview();
        CanvasFocus.IsOn = true;
    }

    public override void OnUpdate()
    {
        SleepTimeoutWrapper.UpdateSystemSetting();
        preview.UpdateStopPreviewVolume();
        // The arrows choose songs here, not buttons.
        CanvasFocus.IsOn = !HasKeys;
        if (!HasKeys)
            return;
        if (view.slotView.IsAtRest)
            preview.PlayPreview(GameControl.SelectedMusic);
        if (DeviceInput.WasTyped(Key.Left))
            view.slotView.scroller.Turn(-1);
        if (DeviceInput.WasTyped(Key.Right))
            view.slotView.scroller.Turn(1);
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
        if (State != (int)STATE.Wait)
            return;
        SoundFx.Play(AssetControl.SOUND_CANCEL);
        preview.StopPreviewWithFadeOut(FadeSeconds);
        // The songs stay until the lobby is there: nobody looks at an empty stage.
        SetStateOpenScene(SceneControl.SCENE_TYPE.Lobby);
    }

    public void StopPreview() => preview.StopPreview();

    public void PlayPreview() => preview.PlayPreview();

    private void BindEvents()
    {
        view.BindEvent(SelectMusicView.EVENT.Start, (_, _) => OnStart());
        view.BindEvent(SelectMusicView.EVENT.Difficult, (_, index) => OnDifficult((int)index!));
        view.BindEvent(SelectMusicView.EVENT.Sort, (_, index) => OnOption((SelectMusicControl.OPTION)index!));
        view.BindEvent(SelectMusicView.EVENT.SortSelect, (_, index) => OnFavoriteSelect((int)index!));
        view.BindEvent(SelectMusicView.EVENT.FavoriteToggle, (_, _) => OnFavoriteToggle(playFxOff: false));
        view.slotView.BindEvent(SelectMusicSlotView.EVENT.Slot, (_, index) => OnSelect((int)index!));
        view.slotView.BindEvent(SelectMusicSlotView.EVENT.Middle, (_, index) => OnMiddle((int)index!));
    }

    private void OnStart()
    {
        if (State != (int)STATE.Wait || GameControl.SelectedMusic is null || !view.btnStart.Interactable)
            return;
        SetState(STATE.GoToIngame);
        SoundFx.Play(AssetControl.SOUND_START);
        preview.StopPreviewWithFadeOut(FadeSeconds);
        Fade.Out(Color.White, FadeSeconds, static () => GameControl.StartPlay(GameControl.PLAYMODE_TYPE.Game, SceneControl.SCENE_TYPE.SelectMusic), 0);
    }
}
