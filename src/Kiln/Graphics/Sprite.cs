using System.Numerics;

namespace Kiln;

/// <summary>
/// A picture to draw: a piece of a texture, or vector art, which is sharp at every size. Art is drawn anew when the
/// window changes, so ask for texture and place at each drawing instead of keeping them.
/// </summary>
public sealed class Sprite : EngineObject
{
    private readonly VectorArt? art;
    private readonly Texture? texture;
    private readonly Rect pixels;
    private readonly Vector2 askedSize;

    /// <param name="name">Free text.</param>
    /// <param name="texture">The texture that holds the picture.</param>
    /// <param name="pixels">The piece in pixels, y counted from the top of the texture.</param>
    /// <param name="border">Widths left, top, right and bottom (x, y, z, w), in pixels, that keep their size when the sprite is stretched.</param>
    public Sprite(string name, Texture texture, Rect pixels, Vector4 border = default)
    {
        Name = name;
        this.texture = texture;
        this.pixels = pixels;
        Border = border;
    }

    public Sprite(Texture texture) : this(texture.Name, texture, new(0, 0, texture.Width, texture.Height)) { }

    internal Sprite(string name, VectorArt art, Vector2 size)
    {
        Name = name;
        this.art = art;
        askedSize = size;
    }

    public Texture Texture => texture ?? At(NativeSize).Texture;

    public Rect Pixels => art is null ? pixels : At(NativeSize).Pixels;

    public Vector4 Border { get; }

    /// <summary>Logical pixels for one pixel of the texture: below 1 for art that was drawn at a finer scale.</summary>
    public float UnitsPerPixel
    {
        get => art is null ? field : At(NativeSize).UnitsPerPixel;
        init;
    } = 1f;

    /// <summary>Size in logical pixels when nothing stretches it.</summary>
    public Vector2 NativeSize => art is null ? pixels.Size * UnitsPerPixel : askedSize == default ? art.Size : askedSize;

    /// <summary>The piece in texture coordinates, 0 to 1, v counted from the top.</summary>
    public Rect Uv
    {
        get
        {
            if (art is not null)
                return At(NativeSize).Uv;
            return new(pixels.X / texture!.Width, pixels.Y / texture.Height, pixels.Width / texture.Width, pixels.Height / texture.Height);
        }
    }

    /// <summary>The sprite to draw where this one is shown in a certain size: for vector art, its picture made for that size.</summary>
    public Sprite At(Vector2 size) => art?.DrawnFor(size) ?? this;
}
