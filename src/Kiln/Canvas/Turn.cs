using System.Numerics;

namespace Kiln;

/// <summary>Shows its object, and everything below it, turned round its middle, as someone sees it who stands before it.</summary>
public sealed class Turn : Component
{
    /// <summary>From the eye, in logical pixels.</summary>
    public const float Distance = 1400;

    /// <summary>Round the object's upright axis, in degrees. With 90 nothing is seen, beyond it all is the wrong way round.</summary>
    public float Angle;

    /// <summary>After that round the level axis, the upper edge away from the eye.</summary>
    public float Tilt;

    /// <summary>How far the object lies before the point that it is turned round: the faces of something thick.</summary>
    public float Lift;

    internal bool IsTurned => Angle != 0 || Tilt != 0 || Lift != 0;

    /// <summary>The eye sees its front.</summary>
    public bool IsFacing
    {
        get
        {
            Bearing to = new(this);
            return to.Cos * to.CosTilt * Distance > Lift;
        }
    }

    /// <summary>The point at which something is seen through the object that lies behind it.</summary>
    /// <param name="point">Of the object, from its middle.</param>
    /// <param name="depth">How far behind it the other thing lies, in a plane of its own.</param>
    /// <returns>The point of that plane.</returns>
    public Vector2 LookThrough(Vector2 point, float depth)
    {
        Bearing to = new(this);
        Vector3 eye = Distance * new Vector3(-to.Sin * to.CosTilt, -to.SinTilt, to.Cos * to.CosTilt);
        return point + (point - new Vector2(eye.X, eye.Y)) * (depth / eye.Z);
    }

    /// <summary>Where points of a thing in space are seen, in world space.</summary>
    /// <param name="points">From the middle: to the right, up and towards whoever stands before its front.</param>
    public void See(ReadOnlySpan<Vector3> points, Span<Vector2> seen)
    {
        View view = new(this);
        for (int i = 0; i < points.Length; i++)
            seen[i] = view.Place(points[i]);
    }

    internal void Project(Span<Vertex> corners)
    {
        View view = new(this);
        foreach (ref Vertex corner in corners)
            corner.Position = view.Place(new(view.Unplace(corner.Position), Lift));
    }

    private readonly struct Bearing
    {
        public readonly float Sin, Cos, SinTilt, CosTilt;

        public Bearing(Turn turn)
        {
            (Sin, Cos) = MathF.SinCos(turn.Angle * (MathF.PI / 180f));
            (SinTilt, CosTilt) = MathF.SinCos(turn.Tilt * (MathF.PI / 180f));
        }
    }

    /// <summary>What is the same for all points of a picture.</summary>
    private readonly struct View
    {
        private readonly Bearing to;
        private readonly Vector2 middle, right, up;
        private readonly float scale;

        public View(Turn turn)
        {
            to = new(turn);
            Matrix4x4 toWorld = turn.CanvasNode!.LocalToWorld;
            Vector3 center = Vector3.Transform(new(turn.CanvasNode.Rect.Center, 0), toWorld);
            middle = new(center.X, center.Y);
            right = new(toWorld.M11, toWorld.M12);
            scale = Math.Max(right.Length(), 1e-3f);
            right /= scale;
            up = new(-right.Y, right.X);
        }

        public Vector2 Unplace(Vector2 world) => new Vector2(Vector2.Dot(world - middle, right), Vector2.Dot(world - middle, up)) / scale;

        public Vector2 Place(Vector3 point)
        {
            float x = point.X * to.Cos + point.Z * to.Sin, away = point.X * to.Sin - point.Z * to.Cos, height = point.Y * to.CosTilt - away * to.SinTilt;
            away = point.Y * to.SinTilt + away * to.CosTilt;
            Vector2 seen = new Vector2(x, height) * (Distance / (Distance + away) * scale);
            return middle + right * seen.X + up * seen.Y;
        }
    }
}
