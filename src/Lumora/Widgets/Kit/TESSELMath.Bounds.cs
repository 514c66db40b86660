namespace Lumora;

// The room that widgets take up: the smallest upright box round their corners.
public static partial class TESSELMath
{
    /// <summary>Round some widgets whose objects are switched on, in the space of a node.</summary>
    public static (Vector3 Min, Vector3 Max) CalculateRelativeWidgetBounds(Node root, UIWidget[]? widgets, int start, int count)
        => Around(widgets.AsSpan(start, widgets is null ? 0 : count), root.WorldToLocal, Vector3.Zero, static it => it.Object.ActiveSelf);

    /// <summary>Round everything on and below a node, in the space of another.</summary>
    public static (Vector3 Min, Vector3 Max) CalculateRelativeWidgetBounds(Node root, Node child)
    {
        UIWidget[] widgets = [.. child.Object.GetAllInChildren<UIWidget>()];
        return CalculateRelativeWidgetBounds(root, widgets, 0, widgets.Length);
    }

    public static (Vector3 Min, Vector3 Max) CalculateRelativeWidgetBounds(Node t) => CalculateRelativeWidgetBounds(t, t);

    /// <summary>What is left of a sprite within its borders.</summary>
    public static (Vector3 Min, Vector3 Max) CalculateRelativeInnerBounds(Node root, UISprite sprite)
    {
        Vector4 border = sprite.border;
        if (border == Vector4.Zero)
            return CalculateRelativeWidgetBounds(root, sprite.Node);
        Vector3 scale = sprite.Node.LocalScale;
        border /= new Vector4(NotZero(scale.X), NotZero(scale.Y), NotZero(scale.X), NotZero(scale.Y));
        Rect all = LocalRect(sprite);
        Rect inner = Rect.FromEdges(all.XMin + border.X, all.YMin + border.Y, all.XMax - border.Z, all.YMax - border.W);
        (Vector3 Min, Vector3 Max) bounds = (new(float.MaxValue), new(float.MinValue));
        Include(ref bounds, inner, sprite.Node.LocalToWorld * root.WorldToLocal);
        return bounds;

        static float NotZero(float value) => value == 0 ? 1 : value;
    }

    /// <summary>Round everything on and below a node, in world space.</summary>
    public static (Vector3 Min, Vector3 Max) CalculateAbsoluteWidgetBounds(Node t)
        => Around([.. t.Object.GetAllInChildren<UIWidget>()], Matrix4x4.Identity, t.WorldPosition);

    public static (Vector3 Min, Vector3 Max) CalculateAbsoluteWidgetBounds(Node t, UIWidget[]? widgets, int start, int count)
        => Around(widgets.AsSpan(start, widgets is null ? 0 : count), Matrix4x4.Identity, t.WorldPosition);

    /// <param name="widgets">Those that are gone are passed over.</param>
    /// <param name="fromWorld">To the space of the answer.</param>
    /// <param name="otherwise">Where the empty box stands when there is nothing to measure.</param>
    /// <param name="counts">Which of them count; all if nothing is given.</param>
    internal static (Vector3 Min, Vector3 Max) Around(ReadOnlySpan<UIWidget> widgets, in Matrix4x4 fromWorld, Vector3 otherwise,
        Func<UIWidget, bool>? counts = null)
    {
        (Vector3 Min, Vector3 Max) bounds = (new(float.MaxValue), new(float.MinValue));
        foreach (UIWidget widget in widgets)
            if (widget.IsAlive() && (counts is null || counts(widget)))
                Include(ref bounds, LocalRect(widget), widget.Node.LocalToWorld * fromWorld);
        return bounds.Min.X > bounds.Max.X ? (otherwise, otherwise) : bounds;
    }

    private static Rect LocalRect(UIWidget widget)
    {
        Vector2 size = widget.relativeSize, corner = widget.pivotOffset * size;
        return new(corner.X, corner.Y - size.Y, size.X, size.Y);
    }

    private static void Include(ref (Vector3 Min, Vector3 Max) bounds, in Rect rect, in Matrix4x4 matrix)
    {
        foreach (Vector2 corner in (ReadOnlySpan<Vector2>)[rect.Min, rect.Max, new(rect.XMin, rect.YMax), new(rect.XMax, rect.YMin)])
        {
            Vector3 at = Vector3.Transform(new(corner, 0), matrix);
            bounds = (Vector3.Min(bounds.Min, at), Vector3.Max(bounds.Max, at));
        }
    }
}
