/*
 * Narrows three- and four-part vectors to a Vector2 in the middle of an expression, each call
 * building a new value and leaving its source unchanged.
 */
namespace Lumora;

/// <summary>Two components of a longer vector: the first letter gives x, the second y.</summary>
public static class TESSELExtension2D
{
    /// <summary>
    /// Drops z, which is how the Vector2 SpringDampen gets its results back from the Vector3 one.
    /// </summary>
    public static Vector2 xy(this Vector3 it) => new(it.X, it.Y);
    public static Vector2 yx(this Vector3 it) => new(it.Y, it.X);
    public static Vector2 xz(this Vector3 it) => new(it.X, it.Z);
    /// <summary>
    /// Order matters: (1, 2, 3) gives (3, 1) here, but (1, 3) from xz.
    /// </summary>
    public static Vector2 zx(this Vector3 it) => new(it.Z, it.X);
    public static Vector2 yz(this Vector3 it) => new(it.Y, it.Z);
    public static Vector2 zy(this Vector3 it) => new(it.Z, it.Y);

    public static Vector2 xy(this Vector4 it) => new(it.X, it.Y);
    public static Vector2 yx(this Vector4 it) => new(it.Y, it.X);
    public static Vector2 xz(this Vector4 it) => new(it.X, it.Z);
    public static Vector2 zx(this Vector4 it) => new(it.Z, it.X);
    public static Vector2 xw(this Vector4 it) => new(it.X, it.W);
    public static Vector2 wx(this Vector4 it) => new(it.W, it.X);
    public static Vector2 yz(this Vector4 it) => new(it.Y, it.Z);
    public static Vector2 zy(this Vector4 it) => new(it.Z, it.Y);
    public static Vector2 yw(this Vector4 it) => new(it.Y, it.W);
    public static Vector2 wy(this Vector4 it) => new(it.W, it.Y);
    /// <summary>
    /// For edges ordered as MoveEdges takes them, this is the upper corner's part and xy the
    /// lower's.
    /// </summary>
    public static Vector2 zw(this Vector4 it) => new(it.Z, it.W);
    public static Vector2 wz(this Vector4 it) => new(it.W, it.Z);
}
