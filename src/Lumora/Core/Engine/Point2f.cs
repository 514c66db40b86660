/*
 * Carries pairs with fractions: a Point2 turns into one implicitly, while the way back must be
 * asked for through ToPoint2, which cuts toward zero, so (-1.7, 2.9) gives (-1, 2).
 */
namespace Ext;

/// <summary>Two numbers.</summary>
public readonly record struct Point2f(float x, float y)
{
    public static readonly Point2f Zero = new(0, 0), One = new(1, 1);

    public static Point2f operator +(Point2f a, Point2f b) => new(a.x + b.x, a.y + b.y);

    public static Point2f operator -(Point2f a, Point2f b) => new(a.x - b.x, a.y - b.y);

    public static implicit operator Point2f(Point2 value) => new(value.x, value.y);

    /// <summary>Cuts the fractions off.</summary>
    public static Point2 ToPoint2(Point2f value) => new((int)value.x, (int)value.y);

    public override string ToString() => $"{{x:{x}, y:{y}}}";
}
