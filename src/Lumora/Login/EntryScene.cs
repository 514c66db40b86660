namespace Lumora;

/// <summary>The first scene of every run: the publisher's logo while the network gets ready, then the title.</summary>
public class EntryScene : Scene
{
    public enum STATE
    {
        None,
        Ready,
        Play,
        Wait,
        Complete,
    }

    /// <summary>Seconds of darkness before the logo, and the longest that the game waits for its end.</summary>
    private const float ReadyWaitDelay = 0.3f, TimeOutDelay = 7;

    private const float LightUpSeconds = 0.4f;

    private const string LaunchesKey = "LaunchTimesFrom1.7.0";

    private EntryView? sceneView;
    private double stateStart;

    public override void OnOpen()
    {
        SleepTimeoutWrapper.SetNeverSleep();
        SceneControl.IsEnableBackButton = false;
        // What is left of a game that was here before would pass for this one's.
        if (Prefs.GetInt(LaunchesKey) == 0)
            AssetControl.EmptyAllCaches();
        Prefs.SetInt(LaunchesKey, Prefs.GetInt(LaunchesKey) + 1);
        AssetControl.ReadAhead();
        // Nobody has to wait for them: until they are there others stand in their places.
        EmblemInfo.BuildEmblemsRuntime(null);
        sceneView = SceneViewComponent as EntryView;
        Enter(STATE.Ready, () =>
        {
            if (Clock.RealTime - stateStart >= ReadyWaitDelay)
                SetStatePlay();
        });
    }

    public override void OnClose() => sceneView = null;

    private void SetStatePlay()
    {
        if (sceneView.IsAlive())
            sceneView.Play = true;
        Enter(STATE.Play, () =>
        {
            if (sceneView is not { Play: true } || Clock.RealTime - stateStart >= TimeOutDelay)
                SetStateWait();
        });
    }

    /// <summary>The stage lights up, and the title follows when the network is ready.</summary>
    private void SetStateWait()
    {
        if (sceneView.IsAlive())
            sceneView.Background.CrossFadeAlpha(0, LightUpSeconds);
        Enter(STATE.Wait, () =>
        {
            if (!NetworkControl.IsMaintenanceChecked || Clock.RealTime - stateStart < LightUpSeconds)
                return;
            SetState(STATE.Complete);
            if (NetworkControl.State == NetworkControl.STATE.MaintenanceWebview)
                NetworkControl.OpenMaintenanceNoticeURL();
            else if (NetworkControl.State == NetworkControl.STATE.NeedsAppUpdate)
                ViewControl.OpenClientUpdatedPopup();
            else
                SetStateComplete();
        });
    }

    /// <summary>Asks the server where the player is, and for the title's picture and movie of this season.</summary>
    private void SetStateComplete()
    {
        CancellableSignal closed = new(() => SceneControl.SceneInstance != this);
        BackgroundImage.Instance?.SetBackgroundImage(closed);
        VideoControl.Instance?.SetTitleVideoFromManifest(closed);
        NetworkControl.GetRegionInfo(() => AddStateTask(() =>
        {
            if (BackgroundImage.Instance is not { IsSetDone: false } && VideoControl.Instance is not { IsSetDone: false })
                SetStateOpenScene(SceneControl.SCENE_TYPE.Title);
        }));
    }

    private void Enter(STATE state, Action eachFrame)
    {
        SetState(state);
        stateStart = Clock.RealTime;
        AddStateTask(eachFrame);
    }
}
