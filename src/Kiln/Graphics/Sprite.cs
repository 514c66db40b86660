using System.Numerics;

namespace Kiln;

/// <summary>A named piece of a texture.</summary>
public sealed class Sprite : EngineObject
{
    /// <param name="texture">The texture that holds the picture.</param>
    /// <param name="pixels">The piece in pixels, y counted from the top of the texture.</param>
    /// <param name="border">Widths left, top, right and bottom (x, y, z, w) that keep their size when the sprite is stretched.</param>
    public Sprite(string name, Texture texture, Rect pixels, Vector4 border = default)
    {
        Name = name;
        Texture = texture;
        Pixels = pixels;
        Border = border;
    }

    public Sprite(Texture texture) : this(texture.Name, texture, new(0, 0, texture.Width, texture.Height)) { }

    public Texture Texture { get; }

    public Rect Pixels { get; }

    public Vector4 Border { get; }

    /// <summary>Logical pixels for one pixel of the texture: below 1 for art that was drawn at a finer scale.</summary>
    public float UnitsPerPixel { get; init; } = 1f;

    /// <summary>Size in logical pixels when nothing stretches it.</summary>
    public Vector2 NativeSize => Pixels.Size * UnitsPerPixel;

    /// <summary>The piece in texture coordinates, 0 to 1, v counted from the top.</summary>
    public Rect Uv => new(Pixels.X / Texture.Width, Pixels.Y / Texture.Height, Pixels.Width / Texture.Width, Pixels.Height / Texture.Height);
}
