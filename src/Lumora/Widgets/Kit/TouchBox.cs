namespace Lumora;

/// <summary>An area that the kit's touches meet. The default fits the widget on the same object.</summary>
public class TouchBox : Component
{
    private static readonly List<TouchBox> Boxes = [];

    /// <summary>In the object's own space.</summary>
    public Vector3 center;

    public Vector3 size = new(1, 1, 0);

    protected override void OnEnable() => Boxes.Add(this);

    protected override void OnDisable() => Boxes.Remove(this);

    /// <summary>The nearest box at a point of the kit's world space that a camera sees; parts that a panel cuts off don't count.</summary>
    internal static TouchBox? Find(Vector2 at, int layers)
    {
        TouchBox? nearest = null;
        float nearestZ = float.MaxValue;
        foreach (TouchBox box in Boxes)
        {
            float z = box.Node.ToWorld(box.center).Z;
            if ((layers & 1 << box.Object.Layer) == 0 || z > nearestZ || !box.Contains(at)
                || UIPanel.Find(box.Node, createIfMissing: false) is { isHit: false })
                continue;
            (nearest, nearestZ) = (box, z);
        }
        return nearest;
    }

    private bool Contains(Vector2 at)
    {
        Vector2 from = Node.ToLocal(new(at, Node.WorldPosition.Z)).xy() - center.xy();
        return Math.Abs(from.X) <= size.X / 2 && Math.Abs(from.Y) <= size.Y / 2;
    }
}
