namespace com.vexmoor.project.app;

/// <summary>Opens and closes every app-wide control in its order, and runs them once per frame.</summary>
public static class SystemControl
{
    /// <summary>The first of the <see cref="Controls"/>: they only read, and need nothing that is on the screen.</summary>
    private static readonly (Action? Open, Action? Close)[] Readers =
    [
        (null, AppSettings.Reset),
        (null, ConfiguredSettings.Reset),
        (null, GameControl.Close),
        (LocaleControl.Open, LocaleControl.Close),
        (ConfigControl.Open, null),
        // The songs that come with the program ask for it.
        (static () => WWWFile.Location.BuiltInVersion = VersionControl.VersionBuiltIn, static () => WWWFile.Location.BuiltInVersion = 0),
        (MusicControl.SetBuiltIn, MusicControl.Close),
        (GroupControl.SetBuiltIn, GroupControl.Close),
        (ArtistControl.SetBuiltIn, ArtistControl.Close),
    ];

    /// <summary>
    /// The app-wide controls in the order in which they open; they close the other way round. What has nothing to open gives
    /// back what was set while the game ran.
    /// </summary>
    private static readonly (Action? Open, Action? Close)[] Controls =
    [
        .. Readers,
        (static () => TopViewControl.Instance?.Open(), static () => TopViewControl.Instance?.Close()),
        (static () => VideoControl.Instance?.SetTitleVideoFromDefault(), null),
        (OpenFramework, CloseFramework),
        (VersionControl.Open, null),
        (DebugControl.Open, DebugControl.Close),
        (VoiceControl.Open, VoiceControl.Close),
        (null, EmblemInfo.Close),
        (null, VexaAccountControl.Close),
        (null, IngameView.Forget),
        (null, SleepTimeoutWrapper.Close),
        (Features.StartListening, Client.ForgetInvokeListeners),
        (NetworkControl.Open, NetworkControl.Close),
        (SceneControl.Open, SceneControl.Close),
    ];

    private static int openedControls;

    /// <summary>Whoever comes back after more seconds than this finds the game started anew.</summary>
    public static float RestartDelay { get; set; } = 1200;

    public static int BaseSoundFile { get; set; } = 4;

    public static int SaveSoundFile { get; set; } = 25;

    /// <summary>Days that cached news files are kept.</summary>
    public static int SaveNewsFile { get; set; } = 14;

    /// <summary>While the player waits in the login queue any absence starts the game anew.</summary>
    public static bool ForcedRestart { get; set; }

    public static bool IsOpened { get; private set; }

    public static bool IsPaused { get; private set; }

    /// <summary>When the game was last suspended.</summary>
    public static DateTime RestartTimer { get; private set; }

    /// <summary>Opens those that only read, beside the opening of the window.</summary>
    public static void Prepare()
    {
        while (openedControls < Readers.Length)
            Controls[openedControls++].Open?.Invoke();
    }

    public static void Open()
    {
        Close();
        IsOpened = true;
        RestartTimer = Clock.UtcNow;
        while (openedControls < Controls.Length)
            Controls[openedControls++].Open?.Invoke();
        SceneControl.ChangingListener = CheckTimeSync;
    }

    private static void CheckTimeSync() => NetworkControl.CheckTimeSync();

    private static void OpenFramework()
    {
        ZRNative.Setup();
        Cipher.open();
        CipherSimple.open();
        MiniAudioCS.StartUp(Log.Info, Log.Warning, Log.Warning);
        BgmPlayer.Create(MakeFileUrl.Rebuild(AssetControl.PATH_BUILTIN_BGM, true));
        SoundFx.Create(MakeFileUrl.Rebuild(AssetControl.PATH_BUILTIN_SOUNDFX, true));
        int result = seq.seq_open(2, 2, 2);
        if (result < 0)
            DebugX.LogError($"seq.seq_open = {result}");
        WWWFile.Capacity = 4096;
        WWWFile.MemoryCapacity = 1 << 27;
    }

    public static void Close()
    {
        if (!IsOpened)
            return;
        if (AssetControl.IsOpened)
            AssetControl.DeleteMusicFile(AssetControl.PATH_FOLDER_SOUND);
        AssetControl.DeleteFileVideo(AssetControl.PATH_FOLDER_LIVETHEME_VIDEO);
        AssetControl.DeleteFileSound(AssetControl.PATH_FOLDER_LIVETHEME_SOUND);
        IsOpened = IsPaused = ForcedRestart = false;
        if (AssetControl.IsOpened)
            AssetControl.Close();
        else
            AssetControl.CloseAssetStorages();
        // One that fails must not keep the others open.
        while (openedControls > 0)
            if (Controls[--openedControls].Close is { } close)
                Guard(close);
        RestartTimer = default;
        GC.Collect();
    }

    /// <summary>Gives everything its first value back, also what was opened without the rest of the game.</summary>
    public static void CloseAll()
    {
        SceneControl.Close();
        AssetControl.Close();
        (IsOpened, openedControls) = (true, Controls.Length);
        Close();
        // What lies on the screen closes these when it goes.
        ViewControl.InnerClose();
        SystemBridgeCS.Close();
    }

    private static void CloseFramework()
    {
        WWWFile.Terminate();
        seq.seq_close();
        SoundFx.Destroy();
        BgmPlayer.Destroy();
        MiniAudioCS.StopAll();
        MiniAudioCS.CleanUp();
        Cipher.close();
        CipherSimple.close();
    }

    public static void Start(SceneControl.SCENE_TYPE sceneType) => SceneControl.OpenScene(sceneType);

    /// <summary>The main loop. A fault in one control must neither stop the others nor flood the log.</summary>
    public static void Update()
    {
        Guard(static () => TimeControl.Update());
        if (!IsOpened)
            return;
        Guard(static () => MiniAudioCS.Update(Clock.Delta));
        Guard(PlaytimeAttendanceControl.Update);
        if (SceneControl.SceneId != SceneControl.SCENE_TYPE.Ingame)
        {
            Guard(static () => WWWFile.Update());
            Guard(static () => BgmPlayer.Update());
            Guard(static () => UserControl.UpdateHeadphone(false));
        }
        Guard(static () => SceneControl.Update());
        // Input methods leave a word with this key.
        if (DeviceInput.WentDown(Key.Escape) && DeviceInput.Composition == "")
            SceneControl.Back();
    }

    private static void Guard(Action update)
    {
        try
        {
            update();
        }
        catch (Exception fault)
        {
            Log.ErrorOnce("A control failed", fault);
        }
    }

    public static void AppSuspend()
    {
        PlaytimeAttendanceControl.Save();
        if (IsPaused)
            return;
        IsPaused = true;
        NetworkHandler.setSuspended(true);
        if (ForcedRestart && LoginControl.SequentialLoginID != 0)
            LoginControl.SequentialLoginCancel();
        RestartTimer = Clock.UtcNow;
        LiveThemeAssist.StopPlayingSound();
        BgmPlayer.PauseAll();
        SceneControl.AppSuspend();
    }

    public static void AppResume()
    {
        if (!IsPaused)
            return;
        IsPaused = false;
        NetworkHandler.setSuspended(false);
        BgmPlayer.ResumeAll(playRestart: false);
        if (BgmPlayer.isBluetoothSync)
            BgmPlayer.SetVolume(0);
        if (CheckRestart() || NetworkControl.CheckTimeSync())
            return;
        SceneControl.AppResume();
    }

    /// <summary>Starts the game anew after a long absence, except where the player would lose something by it.</summary>
    public static bool CheckRestart()
    {
        if (SceneControl.SceneId is SceneControl.SCENE_TYPE.Ingame or SceneControl.SCENE_TYPE.IngameLoading
            or SceneControl.SCENE_TYPE.Title or SceneControl.SCENE_TYPE.Result)
            return false;
        bool isLongAway = Math.Abs((Clock.UtcNow - RestartTimer).TotalSeconds) > RestartDelay;
        if (!isLongAway && !ForcedRestart)
            return false;
        ForcedRestart = false;
        Reset();
        return true;
    }

    /// <summary>The way out of any state that cannot be mended: everything is closed and the game starts again.</summary>
    public static void Reset()
    {
        if (Restart.IsRestarting)
        {
            Restart.Open();
            return;
        }
        LoadingIndicator.Complete();
        BroadcastTunnel<string, object[]>.RemoveAll();
        Popup.CloseAll(true);
        Restart.Open();
    }

    public static void Quit() => KilnExtension.Quit();
}
