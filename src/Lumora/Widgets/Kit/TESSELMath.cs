namespace Lumora;

/// <summary>Rectangles of pictures, springs and the room that widgets take up.</summary>
public static partial class TESSELMath
{
    /// <summary>From pixels counted from the upper left corner to texture coordinates, which count from the lower left one.</summary>
    public static Rect ConvertToTexCoords(Rect rect, int width, int height) => width == 0 || height == 0
        ? rect
        : Rect.FromEdges(rect.XMin / width, 1 - rect.YMax / height, rect.XMax / width, 1 - rect.YMin / height);

    public static Vector2 ConvertToTexCoords(Vector2 point, int width, int height) => width == 0 || height == 0
        ? point
        : new(point.X / width, 1 - point.Y / height);

    /// <summary>The way back from <see cref="ConvertToTexCoords(Rect, int, int)"/>.</summary>
    public static Rect ConvertToPixels(Rect rect, int width, int height, bool round)
    {
        Vector4 edges = new(rect.XMin * width, (1 - rect.YMax) * height, rect.XMax * width, (1 - rect.YMin) * height);
        if (round)
            edges = Vector4.Round(edges);
        return Rect.FromEdges(edges.X, edges.Y, edges.Z, edges.W);
    }

    /// <summary>Adds to each edge: x min, y min, x max and y max.</summary>
    internal static Rect MoveEdges(in Rect rect, Vector4 by)
        => Rect.FromEdges(rect.XMin + by.X, rect.YMin + by.Y, rect.XMax + by.Z, rect.YMax + by.W);

    /// <summary>A rectangle whose edges fall on whole pixels.</summary>
    public static Rect MakePixelPerfect(Rect rect)
        => Rect.FromEdges(MathF.Round(rect.XMin), MathF.Round(rect.YMin), MathF.Round(rect.XMax), MathF.Round(rect.YMax));

    /// <summary>The same for a part of a texture of that size, in texture coordinates.</summary>
    public static Rect MakePixelPerfect(Rect rect, int width, int height)
        => ConvertToTexCoords(ConvertToPixels(rect, width, height, round: true), width, height);

    /// <summary>The way that a rectangle has to go to lie inside an area; one that is larger may lie anywhere across it.</summary>
    public static Vector2 ConstrainRect(Vector2 minRect, Vector2 maxRect, Vector2 minArea, Vector2 maxArea)
    {
        Vector2 excess = Vector2.Max(maxRect - minRect - (maxArea - minArea), Vector2.Zero);
        minArea -= excess;
        maxArea += excess;
        return Vector2.Max(minArea - minRect, Vector2.Zero) - Vector2.Max(maxRect - maxArea, Vector2.Zero);
    }

    /// <summary>The share of its way that a spring goes in a frame, stepped by whole milliseconds.</summary>
    public static float SpringLerp(float strength, float deltaTime) => SpringLerp(0, 1, strength, deltaTime);

    public static float SpringLerp(float from, float to, float strength, float deltaTime)
    {
        float share = Math.Clamp(strength * 0.001f, 0, 1);
        for (int left = Milliseconds(deltaTime); left > 0; left--)
            from += (to - from) * share;
        return from;
    }

    public static Vector2 SpringLerp(Vector2 from, Vector2 to, float strength, float deltaTime)
        => Vector2.Lerp(from, to, SpringLerp(strength, deltaTime));

    public static Vector3 SpringLerp(Vector3 from, Vector3 to, float strength, float deltaTime)
        => Vector3.Lerp(from, to, SpringLerp(strength, deltaTime));

    public static Quaternion SpringLerp(Quaternion from, Quaternion to, float strength, float deltaTime)
        => Quaternion.Slerp(from, to, SpringLerp(strength, deltaTime));

    /// <summary>Slows a movement down.</summary>
    /// <returns>The way that it covers meanwhile.</returns>
    public static Vector3 SpringDampen(ref Vector3 velocity, float strength, float deltaTime)
    {
        Vector3 way = Vector3.Zero;
        for (int left = Milliseconds(deltaTime); left > 0; left--)
        {
            way += velocity * 0.06f;
            velocity *= 1 - strength * 0.001f;
        }
        return way;
    }

    public static Vector2 SpringDampen(ref Vector2 velocity, float strength, float deltaTime)
    {
        Vector3 moving = new(velocity, 0);
        Vector2 way = SpringDampen(ref moving, strength, deltaTime).xy();
        velocity = moving.xy();
        return way;
    }

    public static float SpringDampen(ref float velocity, float strength, float deltaTime)
    {
        Vector3 moving = new(velocity, 0, 0);
        float way = SpringDampen(ref moving, strength, deltaTime).X;
        velocity = moving.X;
        return way;
    }

    private static int Milliseconds(float seconds) => (int)MathF.Round(seconds * 1000);
}
