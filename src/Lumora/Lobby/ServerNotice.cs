/*
 * Asks ServerNoticeControl for a due line whenever none is running and the menus are free, then
 * plays it as one task: the strip rises, stands, scrolls a line that is too wide, and sinks.
 */
using System.Collections;

namespace Lumora;

/// <summary>The strip at the lower edge of the menus through which the server's lines run.</summary>
public sealed class ServerNotice : View
{
    private const float StandSeconds = 4, EndSeconds = 1, PixelsPerSecond = 120;

    /// <summary>Rises and sinks.</summary>
    public AnimationPlayer strip = null!;

    /// <summary>What is longer than this runs through it.</summary>
    public CanvasNode room = null!;
    public Text label = null!;

    private bool isRunning;

    private static bool IsFree => ServerNoticeControl.IsStarted && !LoadingIndicator.IsWaiting
        && Popup.OpenCount <= (PopupRoot.Instance?.ExistStore() == true ? 1 : 0);

    protected override void Update()
    {
        // The request comes last because it marks the notice as shown; asked earlier, a line could
        // be used up without being seen.
        if (isRunning || !IsFree || ServerNoticeControl.GetServerNotice() is not { } text)
            return;
        isRunning = true;
        StartTask(Run(text), () => isRunning = false);
    }

    private IEnumerator Run(string text)
    {
        label.Value = text;
        CanvasNode node = label.CanvasNode!;
        node.SetAnchoredPositionX(0);
        strip.Object.SetActive(true);
        strip.Play("Rise");
        yield return Until.Seconds(StandSeconds);
        // Negative only when the text is wider than the room: 500 against 800 gives -300, reached
        // after 2.5 seconds of scrolling.
        float end = room.Size.X - label.PreferredWidth;
        if (end < 0)
        {
            while (node.AnchoredPosition.X > end)
            {
                yield return Until.NextFrame;
                node.SetAnchoredPositionX(Math.Max(node.AnchoredPosition.X - PixelsPerSecond * Clock.Delta, end));
            }
            yield return Until.Seconds(EndSeconds);
        }
        strip.Play("Sink");
        yield return Until.True(() => !strip.IsPlaying);
        strip.Object.SetActive(false);
    }
}
