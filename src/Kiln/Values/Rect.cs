using System.Numerics;

namespace Kiln;

/// <summary>An upright rectangle given by its lower corner and its size.</summary>
public record struct Rect(float X, float Y, float Width, float Height)
{
    public readonly float XMin => X;
    public readonly float YMin => Y;
    public readonly float XMax => X + Width;
    public readonly float YMax => Y + Height;
    public readonly Vector2 Min => new(X, Y);
    public readonly Vector2 Max => new(X + Width, Y + Height);
    public readonly Vector2 Size => new(Width, Height);
    public readonly Vector2 Center => new(X + Width / 2, Y + Height / 2);

    public static Rect FromEdges(float xMin, float yMin, float xMax, float yMax) => new(xMin, yMin, xMax - xMin, yMax - yMin);

    public readonly bool Contains(Vector2 point) => point.X >= X && point.X < XMax && point.Y >= Y && point.Y < YMax;

    public readonly bool Overlaps(in Rect other) => other.X < XMax && other.XMax > X && other.Y < YMax && other.YMax > Y;

    /// <summary>Further out by so much on each side.</summary>
    public readonly Rect Grow(float by) => new(X - by, Y - by, Width + 2 * by, Height + 2 * by);

    /// <summary>The part that both rectangles share; of size zero when they share none.</summary>
    public readonly Rect Intersect(in Rect other)
    {
        float xMin = Math.Max(X, other.X), yMin = Math.Max(Y, other.Y);
        return FromEdges(xMin, yMin, Math.Max(xMin, Math.Min(XMax, other.XMax)), Math.Max(yMin, Math.Min(YMax, other.YMax)));
    }
}
