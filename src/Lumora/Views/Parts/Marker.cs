/*
 * Keeps its node on the rectangle of the target: setting Target notes where the marker is and
 * when, and LateUpdate blends from there to the target's present place.
 */
namespace Lumora;

/// <summary>Lies behind what is chosen, and glides there from the last choice.</summary>
public sealed class Marker : Component
{
    public float seconds = 0.15f;

    private Rect from;
    /// <summary>
    /// double.MinValue when there was no choice before: the time then counts as over, and the
    /// marker appears in place without gliding.
    /// </summary>
    private double began;

    /// <summary>Null for no choice.</summary>
    public CanvasNode? Target
    {
        get;
        set
        {
            if (field == value)
                return;
            (from, began) = (PlaceOf(CanvasNode!), field is null ? double.MinValue : Clock.RealTime);
            field = value;
            Object.SetActive(value is not null);
        }
    }

    public bool IsGliding => Target is not null && Clock.RealTime - began < seconds;

    protected override void LateUpdate()
    {
        if (!Target.IsAlive())
            return;
        // Falls from 1 to 0 and is squared below to slow the arrival: at half time 0.25 of the way
        // is left.
        float left = 1 - (float)Math.Clamp((Clock.RealTime - began) / seconds, 0, 1);
        Rect to = PlaceOf(Target);
        Vector2 corner = Vector2.Lerp(to.Min, from.Min, left * left), size = Vector2.Lerp(to.Size, from.Size, left * left);
        CanvasNode!.SetSize(size);
        CanvasNode.LocalPosition = new(corner + size * CanvasNode.Pivot, 0);
    }

    /// <summary>A rectangle in the space of the marker's parent.</summary>
    private Rect PlaceOf(CanvasNode node)
    {
        Vector3 low = Node.Parent!.ToLocal(node.ToWorld(new(node.Rect.Min, 0)));
        return new(low.X, low.Y, node.Size.X, node.Size.Y);
    }
}
