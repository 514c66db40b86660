using System.Numerics;

namespace Kiln;

/// <summary>Shows its object, and everything below it, turned round an upright axis in its middle, as someone sees it who stands before it.</summary>
public sealed class Turn : Component
{
    /// <summary>From the eye, in logical pixels.</summary>
    private const float Distance = 1400;

    /// <summary>In degrees. With 90 nothing is seen, beyond it all is the wrong way round.</summary>
    public float Angle;

    internal void Project(Span<Vertex> corners)
    {
        (float sin, float cos) = MathF.SinCos(Angle * (MathF.PI / 180f));
        Vector3 middle = Vector3.Transform(new(CanvasNode!.Rect.Center, 0), CanvasNode.LocalToWorld);
        Vector2 axis = new(middle.X, middle.Y);
        foreach (ref Vertex corner in corners)
        {
            Vector2 place = corner.Position - axis;
            corner.Position = axis + new Vector2(place.X * cos, place.Y) * (Distance / (Distance + place.X * sin));
        }
    }
}
