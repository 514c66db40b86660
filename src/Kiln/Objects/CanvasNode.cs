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

    internal CanvasNode(SceneObject owner) : base(owner) { }

    /// <summary>Raised by a change of place, size or children, which a layout group above has to know.</summary>
    public event Action? Reshaped;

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
        sizeKnown = false;
        MarkMoved();
        foreach (Node child in Children)
            (child as CanvasNode)?.MarkResized();
        Reshaped?.Invoke();
    }

    protected override void OnParentChanged() => MarkResized();

    protected internal override void OnChildrenChanged() => Reshaped?.Invoke();
}
