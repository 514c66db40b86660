namespace Lumora;

/// <summary>The logo of the title. It makes room for popups, which would cover it, and comes back after them.</summary>
public sealed class TitleLogo : Component
{
    private const float Seconds = 0.25f, SmallScale = 0.565f, Rise = 252;

    public Text tagline = null!;

    private float way;

    protected override void Update()
    {
        int end = Popup.OpenCount > 0 ? 1 : 0;
        if (way == end)
            return;
        way = Math.Clamp(way + (end > way ? 1 : -1) * Clock.RealDelta / Seconds, 0, 1);
        float share = Ease.InOut.At(way);
        Object.Node.LocalScale = new(float.Lerp(1, SmallScale, share));
        Object.CanvasNode!.AnchoredPosition = new(0, Rise * share);
        tagline.Color = tagline.Color.WithAlpha(1 - share);
    }
}
