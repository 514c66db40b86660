using System.Numerics;

namespace Kiln;

/// <summary>Cuts off what lies below its object and outside its rectangle, for the eye and for touches.</summary>
public sealed class Clip : Component
{
    /// <summary>How far the cut lies outside the rectangle: left, top, right, bottom.</summary>
    public Vector4 Margin;

    /// <summary>Where the cut lies on an edge of the screen it is that of the window, which may have another shape.</summary>
    public bool ReachesWindow;

    internal Rect WorldArea
    {
        get
        {
            Rect area = CanvasNode!.WorldRect;
            area = new(area.X - Margin.X, area.Y - Margin.W, area.Width + Margin.X + Margin.Z, area.Height + Margin.Y + Margin.W);
            return ReachesWindow ? Painter.ToWindow(area) : area;
        }
    }
}
