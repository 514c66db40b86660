namespace com.vexmoor.project.app.view.popup;

/// <summary>A list and what it opens stand side by side: the list glides to the left, the other comes from the right.</summary>
public static class PopupPair
{
    private const float ListX = -348, DetailX = 492, DetailFrom = 40;

    /// <summary>Makes room for what the list has opened, or takes it back.</summary>
    public static void MakeRoom(this Popup list, bool isNeeded) =>
        Glide(list, list.ContentsBaseTransform.AnchoredPosition.X, isNeeded ? ListX : 0, 0.25f, Ease.InOut);

    /// <summary>Comes in beside the list.</summary>
    public static void ComeBeside(this Popup detail) => Glide(detail, DetailX + DetailFrom, DetailX, 0.2f, Ease.Out);

    private static void Glide(Popup popup, float from, float to, float seconds, Ease ease)
    {
        double began = Clock.RealTime;
        CanvasNode place = popup.ContentsBaseTransform;
        Place(0);
        popup.StartTask(Steps());

        System.Collections.IEnumerator Steps()
        {
            for (float share = 0; share < 1;)
            {
                yield return Until.NextFrame;
                share = (float)Math.Min((Clock.RealTime - began) / seconds, 1);
                Place(share);
            }
        }

        void Place(float share) => place.AnchoredPosition = place.AnchoredPosition with { X = from + (to - from) * ease.At(share) };
    }
}
