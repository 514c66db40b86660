namespace Lumora;

/// <summary>A large card that turns round when another one takes its place.</summary>
public sealed class TurningCard : Component
{
    private const float Seconds = 0.3f;

    private CardLargeView.Params? next;
    private Turn? turn;
    private double began = double.MinValue;

    /// <param name="p">The card.</param>
    /// <param name="isOther">It is not the one that was there.</param>
    public void Show(CardLargeView.Params p, bool isOther)
    {
        if (isOther)
            (next, began) = (p, Clock.RealTime);
        else if (next is not null)
            next = p;
        else
            Object.Get<CardLargeView>()!.Refresh(p);
    }

    protected override void OnDisable() => began = Math.Min(began, Clock.RealTime - Seconds);

    protected override void Update()
    {
        if (began == double.MinValue)
            return;
        float share = (float)Math.Min((Clock.RealTime - began) / Seconds, 1);
        if (share >= 0.5f && next is not null)
        {
            Object.Get<CardLargeView>()!.Refresh(next);
            next = null;
        }
        (turn ??= Object.GetOrAdd<Turn>()).Angle = share < 0.5f ? 180 * share : 180 * share - 180;
        if (share >= 1)
            began = double.MinValue;
    }
}
