using System.Collections;

namespace Lumora;

/// <summary>A popup whose texts can be of any length: they always scroll, from their beginning.</summary>
public sealed class DebugPopup : Popup
{
    public override IEnumerator ResizeBackground()
    {
        yield return Until.EndOfFrame;
        scroller?.NormalizedPosition = new(0, 1);
    }
}
