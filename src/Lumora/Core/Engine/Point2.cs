/*
 * Adds and subtracts pairs of whole numbers part by part, and prints them in the form {x:1, y:2}.
 */
namespace Ext;

/// <summary>Two whole numbers.</summary>
public readonly record struct Point2(int x, int y)
{
    public static readonly Point2 Zero = new(0, 0), One = new(1, 1);

    public static Point2 operator +(Point2 a, Point2 b) => new(a.x + b.x, a.y + b.y);

    public static Point2 operator -(Point2 a, Point2 b) => new(a.x - b.x, a.y - b.y);

    public override string ToString() => $"{{x:{x}, y:{y}}}";
}
