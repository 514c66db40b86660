/*
 * Computes a local position from the working screen's half size, the chosen anchor and an offset,
 * on awaking and on each screen change. The middle of the screen is the origin and Y points up.
 */
namespace Vexmoor;

/// <summary>Pins an object to an edge or corner of the working screen, in units of 1136 to 640. Elements of a canvas have anchors for that.</summary>
public sealed class ZRSAnchor : EditorResolutionChecker
{
    public enum AnchorPoint
    {
        Top,
        Top_Left,
        Top_Right,
        Left,
        Center,
        Right,
        Bottom_Left,
        Bottom,
        Bottom_Right,
    }

    public AnchorPoint anchorPosition = AnchorPoint.Center;
    public Vector2 offset;

    public override void OnScreenChanged() => Excute();

    protected override void Awake() => Excute();

    public void Excute()
    {
        // The top corners move inwards by half the safe area's left inset: at a width of 1136 and
        // an inset of 60, Top_Left stands at -568 + 30 = -538.
        Vector2 edge = ScreenHelper.GetScreenPosition() / 2, place = anchorPosition switch
        {
            AnchorPoint.Top => new(0, edge.Y),
            AnchorPoint.Top_Left => new(-edge.X + CanvasPadding.SafeArea.X / 2, edge.Y),
            AnchorPoint.Top_Right => new(edge.X - CanvasPadding.SafeArea.X / 2, edge.Y),
            AnchorPoint.Left => new(-edge.X, 0),
            AnchorPoint.Right => new(edge.X, 0),
            AnchorPoint.Bottom_Left => -edge,
            AnchorPoint.Bottom => new(0, -edge.Y),
            AnchorPoint.Bottom_Right => new(edge.X, -edge.Y),
            _ => Vector2.Zero,
        };
        Node.LocalPosition = new(place + offset, 0);
        // Comes after the move because the button takes over the new position, offset included.
        Object.GetInChildren<UIButtonCode>(includeInactive: true)?.SetRect(Node.LocalPosition.X, Node.LocalPosition.Y);
    }
}
