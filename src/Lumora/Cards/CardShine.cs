namespace Lumora;

/// <summary>A band of light that crosses the card round it; over a list it runs from the upper left to the lower right.</summary>
public sealed class CardShine : Component
{
    private const float SecondsToCross = 0.8f;

    public Graphic band = null!;

    private double flashed = double.MinValue;

    /// <summary>From one time to the next; 0 for never.</summary>
    public float Seconds { get; set; }

    /// <summary>Lets it cross once, in any case.</summary>
    public void Flash() => flashed = Clock.GameTime;

    protected override void Update()
    {
        double time = Clock.GameTime - flashed;
        if (Seconds > 0 && time > SecondsToCross)
        {
            Vector2 place = CanvasNode!.WorldRect.Center;
            time = (Clock.OrnamentTime - (place.X - place.Y) / ScreenInfo.Width) % Seconds;
        }
        bool isCrossing = time is > 0 and < SecondsToCross && !Setting.IsLowQuality;
        if (band.Object.ActiveSelf != isCrossing)
            band.Object.SetActive(isCrossing);
        if (!isCrossing)
            return;
        Vector2 size = CanvasNode!.Size;
        band.CanvasNode!.SetSize(new(0.5f * size.X, 1.4f * size.Y));
        band.CanvasNode.AnchoredPosition = new(size.X * ((float)time / SecondsToCross * 2 - 1), 0);
    }
}
