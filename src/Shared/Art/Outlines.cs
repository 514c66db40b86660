/*
 * Turns a few points into closed SVG path text, ready to be filled. Lock samples its curve through
 * Bezier, then runs out along one side and back along the other; Capsule joins two circles by
 * their outer tangents. Nothing is kept between calls.
 */
using System.Text;

namespace Lumora.Art;

/// <summary>Outlines that are reckoned from a few points.</summary>
internal static class Outlines
{
    /// <summary>A lock of hair along a curve of four points: it swells to its width and ends in a tip.</summary>
    public static string Lock(Vector2[] curve, float rootWidth, float width, float peak)
    {
        const int Steps = 18;
        List<Vector2> left = [], right = [];
        for (int i = 0; i <= Steps; i++)
        {
            float t = i / (float)Steps;
            Vector2 direction = Vector2.Normalize(Bezier(curve, MathF.Min(1, t + 0.01f)) - Bezier(curve, MathF.Max(0, t - 0.01f)));
            // This is half the breadth, laid off to both sides: with 6, 20 and 0.45 the lock is 12
            // broad at the root, nearly 40 about t = 0.45, and closes at the tip. The peak must
            // stay below 1, or the last step divides by zero.
            float half = t < peak
                ? rootWidth + (width - rootWidth) * MathF.Sin(t / peak * MathF.PI / 2)
                : width * MathF.Cos((t - peak) / (1 - peak) * MathF.PI / 2);
            Vector2 side = new Vector2(-direction.Y, direction.X) * half, at = Bezier(curve, t);
            left.Add(at + side);
            right.Add(at - side);
        }
        right.Reverse();
        StringBuilder path = new("M");
        path.AppendJoin('L', left.Concat(right).Select(static point => $"{SvgText.Number(point.X)} {SvgText.Number(point.Y)}"));
        return path.Append('Z').ToString();
    }

    /// <summary>The outline round two circles.</summary>
    public static string Capsule(Vector2 a, float radiusA, Vector2 b, float radiusB)
    {
        Vector2 way = b - a;
        // The tangents touch at this angle to either side of the way: a quarter turn for equal
        // radii, less if the first circle is larger. The clamp keeps Acos from NaN when one circle
        // lies within the other.
        float angle = MathF.Atan2(way.Y, way.X), open = MathF.Acos(Math.Clamp((radiusA - radiusB) / way.Length(), -1, 1));
        string On(Vector2 centre, float radius, float at) =>
            $"{SvgText.Number(centre.X + radius * MathF.Cos(at))} {SvgText.Number(centre.Y + radius * MathF.Sin(at))}";
        return $"M{On(a, radiusA, angle + open)}L{On(b, radiusB, angle + open)}A{radiusB} {radiusB} 0 0 0 {On(b, radiusB, angle - open)}"
            + $"L{On(a, radiusA, angle - open)}A{radiusA} {radiusA} 0 {(radiusA > radiusB ? 1 : 0)} 0 {On(a, radiusA, angle + open)}Z";
    }

    public static Vector2 Bezier(Vector2[] p, float t)
    {
        float u = 1 - t;
        return u * u * u * p[0] + 3 * u * u * t * p[1] + 3 * u * t * t * p[2] + t * t * t * p[3];
    }
}
