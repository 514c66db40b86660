namespace Lumora;

/// <summary>Tells over the menus what has been achieved, one thing after the other, while nothing else wants to be read.</summary>
public sealed class LocalNotice : View
{
    /// <summary>Between two popups of a greeting it is never as long.</summary>
    private const float QuietSeconds = 1;

    public LocalNoticeItemView item = null!;

    private float quiet;
    private bool isTelling;

    private static bool IsFree => Setting.LocalNotice && TutorialControl.IsCompleted && !LoadingIndicator.IsWaiting && !Popup.Focused.IsAlive()
        && SceneControl.SceneId is not (SceneControl.SCENE_TYPE.None or SceneControl.SCENE_TYPE.Entry or SceneControl.SCENE_TYPE.Title
            or SceneControl.SCENE_TYPE.IngameLoading or SceneControl.SCENE_TYPE.Ingame);

    protected override void Update()
    {
        quiet = IsFree ? quiet + Clock.RealDelta : 0;
        if (isTelling && !item.Object.ActiveSelf)
        {
            LocalNoticeControl.Take();
            isTelling = false;
        }
        else if (isTelling && Popup.Focused.IsAlive())
        {
            // It comes again after the popup.
            item.Leave();
            isTelling = false;
        }
        if (isTelling || quiet < QuietSeconds)
            return;
        LocalPushControl.Tell();
        isTelling = LocalNoticeControl.Next is not null;
        if (LocalNoticeControl.Next is { } next)
            item.Show(next);
    }
}
