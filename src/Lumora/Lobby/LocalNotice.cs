namespace Lumora;

/// <summary>Tells over the menus what has been achieved, one thing after the other, while nothing else wants to be read.</summary>
public sealed class LocalNotice : View
{
    /// <summary>Between two popups of a greeting it is never as long.</summary>
    private const float QuietSeconds = 1;

    /// <summary>So long one has to be seen to be read.</summary>
    private const float ReadingSeconds = 1.2f;

    public LocalNoticeItemView item = null!;

    private float quiet, shown;
    private bool isTelling;

    private static bool IsFree => Setting.LocalNotice && TutorialControl.IsCompleted && !LoadingIndicator.IsWaiting && !Popup.Focused.IsAlive()
        && SceneControl.SceneId is not (SceneControl.SCENE_TYPE.None or SceneControl.SCENE_TYPE.Entry or SceneControl.SCENE_TYPE.Title
            or SceneControl.SCENE_TYPE.IngameLoading or SceneControl.SCENE_TYPE.Ingame);

    protected override void Update()
    {
        quiet = IsFree ? quiet + Clock.RealDelta : 0;
        shown += Clock.RealDelta;
        if (isTelling && (!item.Object.ActiveSelf || Popup.Focused.IsAlive()))
        {
            // One that nobody can have read comes again after the popup.
            if (!item.Object.ActiveSelf || shown >= ReadingSeconds)
                LocalNoticeControl.Take();
            item.Leave();
            isTelling = false;
        }
        if (isTelling || quiet < QuietSeconds)
            return;
        LocalPushControl.Tell();
        isTelling = LocalNoticeControl.Next is not null;
        shown = 0;
        if (LocalNoticeControl.Next is { } next)
            item.Show(next);
    }
}
