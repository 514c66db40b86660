namespace Lumora;

/// <summary>A card, of whatever kind, on its way from one place of the screen to another.</summary>
public sealed class FlyingCard : Component
{
    private const float Seconds = 0.35f;

    private CanvasNode from = null!, to = null!;
    private Action? arrived;
    private double began;

    /// <param name="from">Where it lies.</param>
    /// <param name="to">Where it comes to lie, as large as that is.</param>
    /// <param name="arrived">Told when it is there.</param>
    public void Fly(CanvasNode from, CanvasNode to, Action arrived)
    {
        (this.from, this.to, this.arrived, began) = (from, to, arrived, Clock.RealTime);
        Object.SetActive(true);
        Update();
    }

    protected override void Update()
    {
        float share = (float)Math.Min((Clock.RealTime - began) / Seconds, 1), way = share * share * (3 - 2 * share);
        Rect start = from.WorldRect, end = to.WorldRect;
        CanvasNode!.SetSize(Vector2.Lerp(start.Size, end.Size, way));
        Node.WorldPosition = new(Vector2.Lerp(start.Center, end.Center, way), 0);
        if (share < 1)
            return;
        Object.SetActive(false);
        arrived?.Invoke();
    }
}
