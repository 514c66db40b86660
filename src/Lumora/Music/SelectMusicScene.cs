namespace Lumora;

/// <summary>Drives the choice of a song.</summary>
public class SelectMusicScene : Scene
{
    public enum STATE
    {
        Wait = 4,
        GoToIngame = 8,
    }

    private const float FadeSeconds = 0.25f, PreviewFadeSeconds = 0.7f;

    private readonly MusicPreviewAssist preview = new();
    private SelectMusicView? sceneView;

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
        sceneView = SceneViewComponent as SelectMusicView;
        if (sceneView is not { } view)
            return;
        view.BindEvent(SelectMusicView.EVENT.Start, (_, _) => OnStart());
        view.BindEvent(SelectMusicView.EVENT.Difficult, (_, index) => OnDifficult((int)index!));
        view.slotView.BindEvent(SelectMusicSlotView.EVENT.Slot, (_, index) => SelectMusic((int)index!));
        AutoSelectMusic();
        int selected = MusicControl.DisplayList.FindIndex(static music => music.Code == GameControl.SelectedMusicCode);
        view.btnStart.Interactable = MusicControl.DisplayList.Count > 0;
        view.RefreshDifficult(GameControl.SelectedDifficult);
        if (MusicControl.DisplayList.Count == 0)
            ViewControl.OpenPopup("System/Popup_Exception_1Btn", new()
            {
                icon = LocaleControl.GetString(123301001),
                title = LocaleControl.GetString(91000008),
                message = LocaleControl.GetString(91000016),
                btnOkText = LocaleControl.GetString(120604001),
            }, (_, _) => OnBack());
        view.slotView.SetSlot(MusicControl.DisplayList.Count, ShowTile, Math.Max(selected, 0));
    }

    public override void OnClose()
    {
        preview.StopPreview();
        CanvasFocus.IsOn = true;
        sceneView = null;
    }

    public override void OnUpdate()
    {
        SleepTimeoutWrapper.UpdateSystemSetting();
        preview.UpdateStopPreviewVolume();
        if (sceneView is not { } view)
            return;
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
            view.btnStart.Press();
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

    /// <summary>Takes the song that a link asked for, or the first one of its group.</summary>
    private static void AutoSelectMusic()
    {
        MusicControl.Data? asked = GameControl.UriMusicType switch
        {
            GameControl.URI_MUSIC_TYPE.Music => MusicControl.DisplayList.Find(static music => music.Code == GameControl.UriCode),
            GameControl.URI_MUSIC_TYPE.Group => MusicControl.DisplayList.Find(static music => music.GroupCode == GameControl.UriCode),
            _ => null,
        };
        GameControl.UriMusicType = GameControl.URI_MUSIC_TYPE.None;
        if (asked is not null)
            GameControl.SelectedMusicCode = asked.Code;
    }

    public void StopPreview() => preview.StopPreview();

    public void PlayPreview() => preview.PlayPreview();

    private static void ShowTile(SelectMusicSlotCellView tile, int index)
    {
        MusicControl.Data music = MusicControl.DisplayList[index];
        tile.Show(music, GameControl.GetMusicStarCount(music.Code, GameControl.SelectedDifficult));
    }

    private void SelectMusic(int index)
    {
        // The row may still glide when a song was started, or while the game starts anew.
        if (State != (int)STATE.Wait || sceneView is not { } view)
            return;
        MusicControl.Data music = MusicControl.DisplayList[index];
        if (music.Code != GameControl.SelectedMusicCode)
        {
            SoundFx.Play(AssetControl.SOUND_SELECT);
            preview.StopPreviewWithFadeOut(PreviewFadeSeconds);
        }
        GameControl.SelectedMusicCode = music.Code;
        view.ShowSong(music);
        view.ShowRecord(music, GameControl.SelectedDifficult);
    }

    private void OnDifficult(int index)
    {
        if (index is < 0 or > (int)Difficult.HARD || sceneView is not { } view || GameControl.SelectedMusic is not { } music)
            return;
        SoundFx.Play(index switch { 0 => AssetControl.SOUND_EASY, 1 => AssetControl.SOUND_NORMAL, _ => AssetControl.SOUND_HARD });
        GameControl.SelectedDifficult = (Difficult)index;
        view.RefreshDifficult(GameControl.SelectedDifficult);
        view.ShowRecord(music, GameControl.SelectedDifficult);
        view.slotView.Refresh();
    }

    private void OnStart()
    {
        if (State != (int)STATE.Wait || GameControl.SelectedMusic is null)
            return;
        SetState(STATE.GoToIngame);
        SoundFx.Play(AssetControl.SOUND_START);
        preview.StopPreviewWithFadeOut(FadeSeconds);
        Fade.Out(Color.White, FadeSeconds, static () => GameControl.StartPlay(GameControl.PLAYMODE_TYPE.Game, SceneControl.SCENE_TYPE.SelectMusic), 0);
    }
}
