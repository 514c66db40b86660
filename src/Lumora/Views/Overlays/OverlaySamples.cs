/*
 * Lets a developer watch the overlays by themselves: each sample starts itself over from its own
 * end, so it goes round without a stop.
 */
using System.Collections;

namespace Lumora;

internal static class OverlaySamples
{
    [Sample("Overlays/LoadingIndicator")]
    private static void Loading(SceneObject shown) => LoadingIndicator.Instance!.StartTask(Load());

    private static IEnumerator Load()
    {
        // Each round takes a new hold, which restarts the ring's count of patience; five seconds
        // stay below its ten, so the ring does not let go by itself.
        for (; ; )
            yield return LoadingIndicator.While(FrameTasks.Start(Pause()));

        static IEnumerator Pause()
        {
            yield return Until.Seconds(5);
        }
    }

    [Sample("Overlays/Toast")]
    private static void Message(SceneObject shown) =>
        Toast.Active(LocaleControl.GetString(LocaleCodes.BLUETOOTH_SETTING_SUCCESS), true, 3, () => Message(shown), false);

    /// <summary>A dialog as the game opens it, and a new one after each answer.</summary>
    [Sample("Overlays/Layers")]
    private static void Dialogs(SceneObject shown)
        => ViewControl.OpenLocalePopup(62, _ => Fade.Out(Color.Black, 0.5f, () => Fade.In(Color.Black, 0.5f, () => Dialogs(shown), 0), 0));
}
