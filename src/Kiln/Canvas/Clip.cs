using System.Numerics;

namespace Kiln;

/// <summary>Cuts off what lies below its object and outside its rectangle, for the eye and for touches.</summary>
public sealed class Clip : Component
{
    /// <summary>How far the cut lies outside the rectangle: left, top, right, bottom.</summary>
    public Vector4 Margin;

    internal Rect WorldArea
    {
        get
        {
            Rect area = CanvasNode!.WorldRect;
            return new(area.X - Margin.X, area.Y - Margin.W, area.Width + Margin.X + Margin.Z, area.Height + Margin.Y + Margin.W);
        }
    }
}
