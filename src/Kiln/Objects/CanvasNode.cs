using System.Numerics;

namespace Kiln;

/// <summary>
/// A rectangle on a canvas. It hangs on its parent's rectangle by two anchors (0 to 1 in each axis, from the lower
/// left corner); y points up. Position and size follow the parent without anyone laying them out.
/// </summary>
public sealed class CanvasNode : Node
{
    private Vector2 anchorMin = new(0.5f), anchorMax = new(0.5f), pivot = new(0.5f);
    private Vector2 anchoredPosition, sizeDelta;
    private float depth;
    private Vector2 size;
    private bool sizeKnown;
    private float zoom = 1f;
    private Vector2 shift;

    internal CanvasNode(SceneObject owner) : base(owner) { }

    public Vector2 AnchorMin
    {
        get => anchorMin;
        set => Set(ref anchorMin, value);
    }

    public Vector2 AnchorMax
    {
        get => anchorMax;
        set => Set(ref anchorMax, value);
    }

    /// <summary>The point of the own rectangle that position, rotation and scale refer to.</summary>
    public Vector2 Pivot
    {
        get => pivot;
        set => Set(ref pivot, value);
    }

    /// <summary>Place of the pivot, seen from the same point between the anchors.</summary>
    public Vector2 AnchoredPosition
    {
        get => anchoredPosition;
        set
        {
            if (anchoredPosition == value)
                return;
            anchoredPosition = value;
            MarkMoved();
        }
    }

    /// <summary>Size beyond the distance of the anchors; the size itself where both anchors are one point.</summary>
    public Vector2 SizeDelta
    {
        get => sizeDelta;
        set => Set(ref sizeDelta, value);
    }

    /// <summary>Distance of the lower left corner from the lower anchor.</summary>
    public Vector2 OffsetMin
    {
        get => anchoredPosition - sizeDelta * pivot;
        set
        {
            Vector2 change = OffsetMin - value;
            anchoredPosition -= change * (Vector2.One - pivot);
            Set(ref sizeDelta, sizeDelta + change);
        }
    }

    /// <summary>Distance of the upper right corner from the upper anchor.</summary>
    public Vector2 OffsetMax
    {
        get => anchoredPosition + sizeDelta * (Vector2.One - pivot);
        set
        {
            Vector2 change = value - OffsetMax;
            anchoredPosition += change * pivot;
            Set(ref sizeDelta, sizeDelta + change);
        }
    }

    public Vector2 Size
    {
        get
        {
            if (sizeKnown)
                return size;
            size = (anchorMax - anchorMin) * ParentRect.Size + sizeDelta;
            sizeKnown = true;
            return size;
        }
    }

    /// <summary>The own rectangle with the pivot as its origin.</summary>
    public Rect Rect
    {
        get
        {
            Vector2 s = Size;
            return new(-pivot.X * s.X, -pivot.Y * s.Y, s.X, s.Y);
        }
    }

    /// <summary>The smallest upright rectangle of world space that holds this one.</summary>
    public Rect WorldRect
    {
        get
        {
            Matrix4x4 m = LocalToWorld;
            Rect rect = Rect;
            Vector2 middle = rect.Center;
            float x = middle.X * m.M11 + middle.Y * m.M21 + m.M41, y = middle.X * m.M12 + middle.Y * m.M22 + m.M42;
            float width = rect.Width * MathF.Abs(m.M11) + rect.Height * MathF.Abs(m.M21);
            float height = rect.Width * MathF.Abs(m.M12) + rect.Height * MathF.Abs(m.M22);
            return new(x - width / 2, y - height / 2, width, height);
        }
    }

    public override Vector3 LocalPosition
    {
        get
        {
            Vector2 place = AnchorPoint + anchoredPosition;
            return new(place.X, place.Y, depth);
        }
        set
        {
            depth = value.Z;
            Vector2 place = new Vector2(value.X, value.Y) - AnchorPoint;
            if (place == anchoredPosition && !float.IsNaN(place.X))
            {
                MarkMoved();
                return;
            }
            AnchoredPosition = place;
        }
    }

    /// <summary>Fills the parent's rectangle, less the given margins.</summary>
    public void Stretch(float left = 0, float top = 0, float right = 0, float bottom = 0)
    {
        anchorMin = Vector2.Zero;
        anchorMax = Vector2.One;
        sizeDelta = new(-left - right, -top - bottom);
        anchoredPosition = new Vector2(left, bottom) + sizeDelta * pivot;
        MarkResized();
    }

    /// <summary>Sets the size in both axes whatever the anchors are; the pivot stays where it is.</summary>
    public void SetSize(Vector2 value) => SizeDelta = value - (anchorMax - anchorMin) * ParentRect.Size;

    /// <summary>
    /// Scales about the middle of the rectangle, beside <see cref="Node.LocalScale"/>: controls give way under a finger
    /// without touching what the game and its clips set.
    /// </summary>
    internal float Zoom
    {
        get => zoom;
        set
        {
            if (zoom == value)
                return;
            zoom = value;
            MarkMoved();
        }
    }

    /// <summary>Moves the rectangle in its parent, beside its position: the knob of a switch glides with it.</summary>
    internal Vector2 Shift
    {
        get => shift;
        set
        {
            if (shift == value)
                return;
            shift = value;
            MarkMoved();
        }
    }

    /// <summary>Moved out of sight itself; what a parent does is not asked.</summary>
    internal bool IsMovedAway => anchoredPosition.Y > HiddenFrom - ScreenInfo.Height;

    private protected override Matrix4x4 LocalToParent
    {
        get
        {
            if (zoom == 1f && shift == Vector2.Zero)
                return base.LocalToParent;
            Matrix4x4 zoomed = Matrix4x4.CreateScale(zoom, zoom, 1f);
            zoomed.Translation = new(Rect.Center * (1f - zoom), 0);
            Matrix4x4 matrix = zoomed * base.LocalToParent;
            matrix.Translation += new Vector3(shift, 0);
            return matrix;
        }
    }

    private Rect ParentRect => Parent is CanvasNode above ? above.Rect : default;

    private Vector2 AnchorPoint
    {
        get
        {
            Rect rect = ParentRect;
            return rect.Min + rect.Size * (anchorMin + (anchorMax - anchorMin) * pivot);
        }
    }

    private void Set(ref Vector2 field, Vector2 value)
    {
        if (field == value)
            return;
        field = value;
        MarkResized();
    }

    private void MarkResized()
    {
        MarkMoved();
        // Sizes and places below are found by way of this size: as long as nobody asked for it, they are unknown too.
        if (!sizeKnown)
            return;
        sizeKnown = false;
        foreach (Node child in ChildList)
            (child as CanvasNode)?.MarkResized();
    }

    protected override void OnParentChanged() => MarkResized();
}
