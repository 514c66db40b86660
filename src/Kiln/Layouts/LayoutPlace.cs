using System.Numerics;

namespace Kiln;

/// <summary>
/// Where an element stands, in the words of a design: x to the right, y down, both from the parent's upper left corner
/// or from the edges that <c>anchor</c> names; angles turn clockwise. An axis without a size fills the parent where the
/// anchor leaves it open (a line at the top, all of it), and takes the size of its contents elsewhere.
/// </summary>
internal sealed record LayoutPlace
{
    private enum Hold
    {
        Start,
        Middle,
        End,
        Both,
    }

    private readonly record struct Axis(Hold Hold, float Offset, float? Size, float Before, float After, float Pivot);

    private readonly Axis across, down;
    private readonly Vector2 scale;
    private readonly float angle;
    private readonly bool isHidden;

    /// <param name="tag">The element; its place attributes are read.</param>
    /// <param name="inGroup">A layout group sets the place; only the size counts.</param>
    public LayoutPlace(LayoutTag tag, StyleSheet styles, bool inGroup)
    {
        string[] words = Text("anchor").Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (Array.Find(words, static it => it is not ("fill" or "left" or "right" or "top" or "bottom" or "center")) is { } unknown)
            throw new FormatException($"anchor wants fill, left, right, top, bottom or center, not '{unknown}'");
        bool isFree = inGroup || words.Length == 0 && (Has("x") || Has("y") || Has("w") || Has("h"));
        Vector4 margin = Has("margin") ? LayoutValues.Edges(Text("margin"), styles) : default;
        string[] pivot = Text("pivot").Split(' ', StringSplitOptions.RemoveEmptyEntries);

        across = AxisOf("x", "w", "left", "right", margin.X, margin.Z);
        down = AxisOf("y", "h", "top", "bottom", margin.Y, margin.W);
        scale = Has("scale") ? (Vector2)LayoutValues.Read(Text("scale"), typeof(Vector2), styles)! : Vector2.One;
        angle = Number("angle", 0);
        isHidden = Has("hidden") && (bool)LayoutValues.Read(Text("hidden"), typeof(bool), styles)!;

        Axis AxisOf(string offset, string size, string start, string end, float before, float after)
        {
            Hold hold = isFree || words.Contains(start) ? Hold.Start
                : words.Contains(end) ? Hold.End
                : words.Contains("center") || Has(size) ? Hold.Middle
                : Hold.Both;
            float turn = pivot.Contains(start) ? 0 : pivot.Contains(end) ? 1
                // A size that follows the contents grows away from the edge that holds the element.
                : inGroup || Has(size) || hold is Hold.Middle or Hold.Both ? 0.5f
                : hold == Hold.Start ? 0 : 1;
            return new(hold, Number(offset, 0), Has(size) ? Number(size, 0) : null, before, after, turn);
        }

        string Text(string name) => tag.Text(name) ?? "";
        bool Has(string name) => Text(name) != "";
        float Number(string name, float other) => Has(name) ? LayoutValues.Number(Text(name), styles) : other;
    }

    /// <summary>Attributes that say where an element stands and not what it is.</summary>
    public static bool Reads(string attribute)
        => attribute is "x" or "y" or "w" or "h" or "anchor" or "margin" or "pivot" or "scale" or "angle" or "hidden";

    /// <summary>The contents say how wide the element is.</summary>
    public bool FitsWidth => across is { Size: null, Hold: not Hold.Both };

    public bool FitsHeight => down is { Size: null, Hold: not Hold.Both };

    public void Apply(CanvasNode node)
    {
        // What hangs on no canvas stands on the screen itself.
        bool onScreen = node.Parent is not CanvasNode;
        (float minX, float maxX, float pivotX, float sizeX, float placeX) = Solve(across, onScreen ? ScreenInfo.Width : null);
        (float minY, float maxY, float pivotY, float sizeY, float placeY) = Solve(down, onScreen ? ScreenInfo.Height : null);
        node.AnchorMin = new(minX, 1 - maxY);
        node.AnchorMax = new(maxX, 1 - minY);
        node.Pivot = new(pivotX, 1 - pivotY);
        node.SizeDelta = new(sizeX, sizeY);
        node.AnchoredPosition = new(placeX, -placeY);
        node.LocalScale = new(scale, 1);
        node.LocalAngle = -angle;
        if (isHidden)
            node.LocalPosition += new Vector3(0, 1_100_000, 0);
    }

    /// <summary>Anchors, pivot, size and the pivot's place for one axis, counted from its start.</summary>
    private static (float Min, float Max, float Pivot, float Size, float Place) Solve(Axis axis, float? screen)
    {
        float size = axis.Size ?? 0;
        if (screen is { } length)
        {
            if (axis.Hold == Hold.Both)
                size = length - axis.Before - axis.After;
            float start = axis.Offset + axis.Hold switch
            {
                Hold.Middle => (length + axis.Before - axis.After - size) / 2,
                Hold.End => length - axis.After - size,
                _ => axis.Before,
            };
            return (0.5f, 0.5f, axis.Pivot, size, start + axis.Pivot * size - length / 2);
        }
        float center = axis.Offset + axis.Pivot * size;
        return axis.Hold switch
        {
            Hold.Start => (0, 0, axis.Pivot, size, axis.Before + center),
            Hold.End => (1, 1, axis.Pivot, size, center - size - axis.After),
            Hold.Middle => (0.5f, 0.5f, axis.Pivot, size, center - size / 2 + (axis.Before - axis.After) / 2),
            _ => (0, 1, axis.Pivot, -axis.Before - axis.After, axis.Offset + axis.Before - axis.Pivot * (axis.Before + axis.After)),
        };
    }
}
