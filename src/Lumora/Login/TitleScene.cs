namespace Lumora;

/// <summary>The title and its menu, from which everything else starts.</summary>
public class TitleScene : Scene
{
    public enum STATE
    {
        Intro = 2,
        Loading = 5,
        ResourceDownload,
        Main = 7,
        Menu,
        Leave,
    }

    private const float FadeSeconds = 0.25f;

    private TitleView? sceneView;

    /// <summary>A key says yes, and not to a popup.</summary>
    private static bool IsConfirmed => !Popup.Focused.IsAlive() && (DeviceInput.WentDown(Key.Return) || DeviceInput.WentDown(Key.Space));

    public override void OnOpen()
    {
        // A restart may have cut a play of another mode short.
        GameControl.LeagueMode = GameControl.LEAGUE_TYPE.Weekly;
        GameControl.PlayMode = GameControl.PLAYMODE_TYPE.Game;
        BgmPlayer.PlaySingle(AssetControl.BGM_MAIN);
        SleepTimeoutWrapper.SetNeverSleep();
        SceneControl.IsEnableBackButton = true;
        if (Fade.IsActive)
            Fade.In(Color.Black, FadeSeconds, null, 0);
        sceneView = SceneViewComponent as TitleView;
        if (sceneView is not { } view)
            return;
        view.BindEvent(TitleView.EVENT.NewGame, (_, _) => OpenMenu(view, isByKey: false));
        view.BindEvent(TitleView.EVENT.DownloadConfirm, static (_, _) =>
        {
            SoundFx.Play(AssetControl.SOUND_SELECT);
            AssetControl.OnDownloadConfirm();
        });
        view.menu.BindEvent(TitleMenuView.EVENT.Play, (_, _) => SetStateLeave(view));
        view.menu.BindEvent(TitleMenuView.EVENT.Tutorial, (_, _) => StartPlay(GameControl.PLAYMODE_TYPE.Tutorial));
        view.menu.BindEvent(TitleMenuView.EVENT.Calibration, (_, _) => StartPlay(GameControl.PLAYMODE_TYPE.AutoSync));
        view.menu.BindEvent(TitleMenuView.EVENT.Language, (_, _) => OpenLanguagePopup());
        view.menu.BindEvent(TitleMenuView.EVENT.Quit, (_, _) => OnBack());
        SetStateIntro(view);
    }

    public override void OnClose() => sceneView = null;

    public override void OnBack() => ViewControl.OpenExitPopup();

    private void SetStateIntro(TitleView view)
    {
        SetState(STATE.Intro);
        view.ShowIntro(Engine.Random.Next(Math.Max(view.introEmblem.emblems.Length, 1)));
        view.ShowVersion($"Ver. {VersionControl.VersionStringDistribution}");
        // Whoever comes back from a song has started already.
        bool isStart = SceneControl.PrevSceneId is SceneControl.SCENE_TYPE.Entry or SceneControl.SCENE_TYPE.None;
        AddStateTask(() =>
        {
            if (!view.IsIntroAnimCompleted)
                return;
            if (!isStart)
                SetStateMenu(view, isByKey: false);
            else if (NetworkControl.IsValid)
                SetStateLoading(view);
            else
                SetStateMain(view);
        });
    }

    /// <summary>Opens the data of the server. Without a server there are the songs that came with the game.</summary>
    private void SetStateLoading(TitleView view)
    {
        SetState(STATE.Loading);
        view.ShowLoading(TitleView.LOADING_TYPE.LoadingAsset);
        AssetControl.Open(requireTryDownload: NetworkStatusCheck.GetNetworkType() != NetworkStatusCheck.NETWORK_STATUS_TYPE.WIFI);
        WatchLoading(view, () => SetStateResourceDownload(view));
    }

    /// <summary>Fetches what the data speaks of.</summary>
    private void SetStateResourceDownload(TitleView view)
    {
        SetState(STATE.ResourceDownload);
        AssetControl.StartResourceDownload();
        WatchLoading(view, () =>
        {
            view.HideLoading();
            SetStateMain(view);
        });
    }

    private void WatchLoading(TitleView view, Action done)
    {
        AssetControl.STATE known = AssetControl.STATE.None;
        PopupAnswer? warning = null;
        AddStateTask(() =>
        {
            // The last hundredth is for the end.
            view.UpdateLoadingGauge(AssetControl.Progress * 0.99f);
            CheckTryDownload(ref warning);
            if (AssetControl.State == known)
                return;
            known = AssetControl.State;
            switch (known)
            {
                case AssetControl.STATE.RejectDownload:
                    view.ShowWaiting();
                    break;
                case AssetControl.STATE.Download:
                    view.ShowLoading(AssetControl.InstalledAssetVersion == 0 ? TitleView.LOADING_TYPE.Download
                        : AssetControl.IsUpdating ? TitleView.LOADING_TYPE.Updating : TitleView.LOADING_TYPE.Loading);
                    break;
                case AssetControl.STATE.Done:
                    AssetControl.State = AssetControl.STATE.None;
                    done();
                    break;
                case AssetControl.STATE.Except:
                    AssetControl.State = AssetControl.STATE.None;
                    ViewControl.OpenDownloadFailedPopup((_, result) =>
                    {
                        if (result.isOk)
                            SetStateLoading(view);
                        else
                            SystemControl.Reset();
                    });
                    break;
            }
        });
    }

    /// <summary>Whoever may have to pay for what is downloaded is asked first.</summary>
    private static void CheckTryDownload(ref PopupAnswer? warning)
    {
        if (!AssetControl.IsRequireTryDownload || !AssetControl.IsDownloading)
            return;
        if (NetworkStatusCheck.GetNetworkType() == NetworkStatusCheck.NETWORK_STATUS_TYPE.WIFI || warning is { IsDone: true, IsOk: true })
            AssetControl.TryDownload();
        else if (warning is null)
        {
            LoadingIndicator.CompleteAll();
            warning = new(ViewControl.OpenDownloadByDataWarningPopup_WithSetupWifi);
        }
        else if (warning.IsDone)
            SystemControl.Quit();
    }

    private void SetStateMain(TitleView view)
    {
        SetState(STATE.Main);
        view.ShowMain();
        AddStateTask(() =>
        {
            if (IsConfirmed)
                OpenMenu(view, isByKey: true);
        });
    }

    private void OpenMenu(TitleView view, bool isByKey)
    {
        SoundFx.Play(AssetControl.SOUND_START);
        SetStateMenu(view, isByKey);
    }

    private void SetStateMenu(TitleView view, bool isByKey)
    {
        SetState(STATE.Menu);
        view.HideMain();
        view.menu.Show();
        if (isByKey)
            CanvasFocus.Set(view.menu.btnPlay);
    }

    /// <summary>To the songs, which are chosen on the same stage.</summary>
    private void SetStateLeave(TitleView view)
    {
        SetState(STATE.Leave);
        SoundFx.Play(AssetControl.SOUND_DECIDE);
        view.Leave();
        AddStateTask(() =>
        {
            if (!view.IsLeaving)
                SetStateOpenScene(SceneControl.SCENE_TYPE.SelectMusic);
        });
    }

    private static void StartPlay(GameControl.PLAYMODE_TYPE mode)
    {
        SoundFx.Play(AssetControl.SOUND_DECIDE);
        Fade.Out(Color.Black, FadeSeconds, () => GameControl.StartPlay(mode, SceneControl.SCENE_TYPE.Title), 0);
    }

    /// <summary>The popup speaks each language that is pressed; the game does so from its close on.</summary>
    private static void OpenLanguagePopup()
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        LanguagePopup.Params p = new()
        {
            language = LocaleControl.LanguageCode,
            updateCallback = static (popup, language) =>
            {
                SoundFx.Play(AssetControl.SOUND_SELECT);
                popup.icon!.Value = LocaleControl.GetStringWantlang(40801001, language);
                popup.TitleString = LocaleControl.GetStringWantlang(40802001, language);
                popup.Refresh(language, LocaleControl.GetStringWantlang(40803001, language));
                popup.BtnOkString = LocaleControl.GetStringWantlang(40804001, language);
            },
        };
        ViewControl.OpenPopup("Custom/Popup_Language", p, static (_, result) =>
        {
            if (result is LanguagePopup.Result { isOk: true, isChanged: true } answer)
                LocaleControl.LanguageCode = answer.language;
        });
    }
}
