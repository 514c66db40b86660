using System.Collections;

namespace Lumora;

/// <summary>Tells over everything but a song what has been achieved, a few notices at a time.</summary>
public sealed class LocalNotice : View
{
    private const float PauseSeconds = 1, StepSeconds = 0.1f;

    /// <summary>From the lowest one upwards.</summary>
    public LocalNoticeItemView[] items = [];

    private bool isRunning;

    private static bool IsFree => Setting.LocalNotice && TutorialControl.IsCompleted && !LoadingIndicator.IsOne && SceneControl.SceneId is not
        (SceneControl.SCENE_TYPE.None or SceneControl.SCENE_TYPE.Entry or SceneControl.SCENE_TYPE.Title or SceneControl.SCENE_TYPE.Ingame);

    protected override void Update()
    {
        if (isRunning || LocalNoticeControl.Count == 0 || !IsFree)
            return;
        isRunning = true;
        StartTask(Run(), () => isRunning = false);
    }

    private IEnumerator Run()
    {
        // Several often come together.
        yield return Until.Seconds(PauseSeconds);
        List<LocalNoticeControl.Data> notices = LocalNoticeControl.Take(items.Length);
        for (int i = 0; i < notices.Count; i++)
        {
            // The first one stands on top.
            items[notices.Count - 1 - i].Show(notices[i]);
            yield return Until.Seconds(StepSeconds);
        }
        yield return Until.True(() => !Array.Exists(items, static it => it.Object.ActiveSelf));
    }
}
