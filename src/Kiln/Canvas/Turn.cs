using System.Numerics;

namespace Kiln;

/// <summary>Shows its object, and everything below it, turned round its middle, as someone sees it who stands before it.</summary>
public sealed class Turn : Component
{
    /// <summary>From the eye, in logical pixels.</summary>
    private const float Distance = 1400;

    /// <summary>Round the upright axis, in degrees. With 90 nothing is seen, beyond it all is the wrong way round.</summary>
    public float Angle;

    /// <summary>After that round the level axis, the upper edge away from the eye.</summary>
    public float Tilt;

    internal bool IsTurned => Angle != 0 || Tilt != 0;

    /// <summary>The point at which something is seen through the object that lies behind it.</summary>
    /// <param name="point">Of the object, from its middle.</param>
    /// <param name="depth">How far behind it the other thing lies, in a plane of its own.</param>
    /// <returns>The point of that plane.</returns>
    public Vector2 LookThrough(Vector2 point, float depth)
    {
        (float sin, float cos) = MathF.SinCos(Angle * (MathF.PI / 180f));
        (float sinTilt, float cosTilt) = MathF.SinCos(Tilt * (MathF.PI / 180f));
        Vector3 eye = Distance * new Vector3(-sin * cosTilt, -sinTilt, cos * cosTilt);
        return point + (point - new Vector2(eye.X, eye.Y)) * (depth / eye.Z);
    }

    internal void Project(Span<Vertex> corners)
    {
        (float sin, float cos) = MathF.SinCos(Angle * (MathF.PI / 180f));
        (float sinTilt, float cosTilt) = MathF.SinCos(Tilt * (MathF.PI / 180f));
        Vector3 middle = Vector3.Transform(new(CanvasNode!.Rect.Center, 0), CanvasNode.LocalToWorld);
        Vector2 axis = new(middle.X, middle.Y);
        foreach (ref Vertex corner in corners)
        {
            Vector2 place = corner.Position - axis;
            float away = place.X * sin, height = place.Y * cosTilt - away * sinTilt;
            away = place.Y * sinTilt + away * cosTilt;
            corner.Position = axis + new Vector2(place.X * cos, height) * (Distance / (Distance + away));
        }
    }
}
