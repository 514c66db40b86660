using System.Collections;

namespace com.vexmoor.project.app.view.popup;

// A list and what it opens stand side by side: the list glides away from the middle, and back when the other has gone.
public partial class Popup
{
    private const float GlideSeconds = 0.25f, ArriveSeconds = 0.2f, PairGap = 24, ArriveFrom = 40;

    private FrameTask? glide;

    /// <summary>Where the frame stands, counted from the middle of the screen.</summary>
    private float FrameX
    {
        get => ContentsBaseTransform.AnchoredPosition.X;
        set => ContentsBaseTransform.SetAnchoredPositionX(value);
    }

    private void PlaceFrame()
    {
        glide?.Stop();
        FrameX = 0;
        if (paramBuffer!.beside is not { IsOpened: true } list)
            return;
        float place = (list.ContentsWidth + PairGap) / 2;
        FrameX = place + ArriveFrom;
        Glide(place, ArriveSeconds, Ease.Out);
        list.Glide(-(ContentsWidth + PairGap) / 2, GlideSeconds, Ease.InOut);
    }

    private void Glide(float to, float seconds, Ease ease)
    {
        glide?.Stop();
        glide = StartTask(Steps());

        IEnumerator Steps()
        {
            float from = FrameX;
            double began = Clock.RealTime;
            for (float share = 0; share < 1;)
            {
                yield return Until.NextFrame;
                share = Elapsed.RealTime(began, seconds);
                FrameX = from + (to - from) * ease.At(share);
            }
        }
    }
}
