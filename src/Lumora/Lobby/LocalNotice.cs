namespace Lumora;

/// <summary>Tells over the menus what has been achieved, one thing after the other, while nothing else wants to be read.</summary>
public sealed class LocalNotice : View
{
    /// <summary>Between two popups of a greeting it is never as long.</summary>
    private const float QuietSeconds = 1;

    public LocalNoticeItemView item = null!;

    private float quiet;

    private static bool IsFree => Setting.LocalNotice && TutorialControl.IsCompleted && !LoadingIndicator.IsOne && !Popup.Focused.IsAlive() && SceneControl.SceneId is not
        (SceneControl.SCENE_TYPE.None or SceneControl.SCENE_TYPE.Entry or SceneControl.SCENE_TYPE.Title or SceneControl.SCENE_TYPE.IngameLoading or SceneControl.SCENE_TYPE.Ingame);

    protected override void Update()
    {
        quiet = IsFree ? quiet + Clock.RealDelta : 0;
        if (item.Object.ActiveSelf || quiet < QuietSeconds)
            return;
        LocalPushControl.Tell();
        if (LocalNoticeControl.Count > 0)
            item.Show(LocalNoticeControl.Take());
    }
}
