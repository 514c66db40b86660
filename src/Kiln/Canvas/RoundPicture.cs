using System.Numerics;

namespace Kiln;

/// <summary>Draws a picture with round corners: it fades out over the last pixel, so that its edge is smooth at any size.</summary>
internal static class RoundPicture
{
    private const int StepsOfCorner = 12, Ring = 4 * (StepsOfCorner + 1);

    private static readonly Vector2[] Directions = [.. Enumerable.Range(0, Ring).Select(static i =>
    {
        (float sin, float cos) = MathF.SinCos((i - i / (StepsOfCorner + 1)) * MathF.PI / 2 / StepsOfCorner);
        return new Vector2(cos, sin);
    })];

    private static readonly int[] Triangles = [.. Enumerable.Range(0, Ring).SelectMany(static i =>
    {
        // The middle comes first, then a pair of corners for each step: inside and outside of the edge.
        int inner = 1 + 2 * i, next = 1 + 2 * ((i + 1) % Ring);
        return new[] { 0, inner, next, inner, inner + 1, next + 1, next + 1, next, inner };
    })];

    /// <param name="color">Alpha multiplied in.</param>
    public static void Draw(Painter painter, Texture? texture, in Rect area, in Rect uv, Vector4 color, in Matrix4x4 toWorld, float radius)
    {
        Vector2 half = area.Size / 2, centre = area.Center;
        radius = Math.Min(radius, Math.Min(half.X, half.Y));
        float edge = 0.5f / ScreenInfo.PixelScale;
        Span<Vertex> corners = painter.AddTriangles(Painter.SizedFor(texture, area, uv, toWorld), 1 + 2 * Ring, Triangles);
        corners[0] = Corner(Vector2.Zero, color, uv, toWorld);
        for (int i = 0; i < Ring; i++)
        {
            int quarter = i / (StepsOfCorner + 1);
            Vector2 middle = (half - new Vector2(radius)) * new Vector2(quarter is 0 or 3 ? 1 : -1, quarter < 2 ? 1 : -1);
            corners[1 + 2 * i] = Corner(middle + Directions[i] * (radius - edge), color, uv, toWorld);
            corners[2 + 2 * i] = Corner(middle + Directions[i] * (radius + edge), Vector4.Zero, uv, toWorld);
        }

        Vertex Corner(Vector2 place, Vector4 tint, in Rect uv, in Matrix4x4 toWorld) => new(
            Vector2.Transform(centre + place, toWorld), tint,
            new(uv.X + uv.Width * (0.5f + place.X / half.X / 2), uv.Y + uv.Height * (0.5f - place.Y / half.Y / 2)));
    }
}
