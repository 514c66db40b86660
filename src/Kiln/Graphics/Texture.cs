using System.Numerics;
using System.Runtime.InteropServices;

namespace Kiln;

/// <summary>
/// A picture in memory: four bytes a pixel (red, green, blue, alpha), colours multiplied by alpha, rows from the top.
/// The renderer uploads it when it is first drawn and again after a change.
/// </summary>
public sealed class Texture : EngineObject
{
    public Texture(string name, int width, int height, byte[]? pixels = null)
    {
        Name = name;
        Width = width;
        Height = height;
        Pixels = pixels ?? new byte[width * height * 4];
        if (Pixels.Length != width * height * 4)
            throw new ArgumentException($"Texture '{name}' of {width} x {height} needs {width * height * 4} bytes, not {Pixels.Length}");
    }

    public int Width { get; }

    public int Height { get; }

    public byte[] Pixels { get; private set; }

    /// <summary>Beyond its edges the picture begins again, instead of going on with its last pixels.</summary>
    public bool Repeats { get; set; }

    /// <summary>The same picture at half its size, if there is one: where it is shown small, fine lines would sparkle.</summary>
    public Texture? Half { get; internal set; }

    /// <summary>Texture coordinates of a white spot, by which plain areas are drawn in one batch with the pictures.</summary>
    public Vector2? WhitePixel { get; init; }

    /// <summary>Raised by every change, so that the renderer knows what it has uploaded.</summary>
    public int Version { get; private set; }

    /// <summary>The rows changed since the last upload, from (included) and to (excluded).</summary>
    internal (int From, int To) ChangedRows { get; set; }

    /// <summary>The renderer's own picture for this one.</summary>
    internal nint Native { get; set; }

    internal int UploadedVersion { get; set; } = -1;

    /// <summary>Call after writing to <see cref="Pixels"/>.</summary>
    public void MarkChanged(int fromRow = 0, int toRow = int.MaxValue)
    {
        toRow = Math.Min(toRow, Height);
        ChangedRows = UploadedVersion == Version ? (fromRow, toRow) : (Math.Min(ChangedRows.From, fromRow), Math.Max(ChangedRows.To, toRow));
        Version++;
        Half = null;
    }

    /// <summary>The smallest copy that is still sharp.</summary>
    /// <param name="pixels">So large the part is drawn.</param>
    /// <param name="part">Its share of the picture.</param>
    internal Texture For(Vector2 pixels, Vector2 part)
    {
        // Nobody sees that a picture has grown by so little.
        const float growth = 1.15f;
        Texture best = this;
        while (best is { IsDestroyed: false, Half: { } half } && half.Width * part.X * growth >= pixels.X && half.Height * part.Y * growth >= pixels.Y)
            best = half;
        return best;
    }

    /// <summary>Takes other pixels without copying them and gives the old ones away.</summary>
    internal byte[] Exchange(byte[] pixels)
    {
        byte[] old = Pixels;
        Pixels = pixels;
        MarkChanged();
        return old;
    }

    /// <summary>All pixels row by row from the bottom, alpha not multiplied in, as picture files and the game's pixel tools have them.</summary>
    public Color32[] ReadPixels()
    {
        Color32[] read = new Color32[Width * Height];
        for (int row = 0; row < Height; row++)
        {
            ReadOnlySpan<Color32> from = MemoryMarshal.Cast<byte, Color32>(Pixels).Slice((Height - 1 - row) * Width, Width);
            for (int x = 0; x < Width; x++)
                read[row * Width + x] = Divide(from[x]);
        }
        return read;
    }

    /// <summary>The way back from <see cref="ReadPixels"/>.</summary>
    public void WritePixels(ReadOnlySpan<Color32> pixels)
    {
        for (int row = 0; row < Height; row++)
        {
            Span<Color32> to = MemoryMarshal.Cast<byte, Color32>(Pixels.AsSpan()).Slice((Height - 1 - row) * Width, Width);
            for (int x = 0; x < Width; x++)
                to[x] = Multiply(pixels[row * Width + x]);
        }
        MarkChanged();
    }

    /// <summary>Copies a piece of another texture; what would lie outside either is left out. Places count from the top.</summary>
    public void Copy(Texture source, int sourceX, int sourceY, int width, int height, int x, int y)
    {
        int left = Math.Max(0, Math.Max(-x, -sourceX)), top = Math.Max(0, Math.Max(-y, -sourceY));
        width = Math.Min(width, Math.Min(Width - x, source.Width - sourceX)) - left;
        height = Math.Min(height, Math.Min(Height - y, source.Height - sourceY)) - top;
        if (width <= 0 || height <= 0)
            return;
        for (int row = top; row < top + height; row++)
            source.Pixels.AsSpan(((sourceY + row) * source.Width + sourceX + left) * 4, width * 4)
                .CopyTo(Pixels.AsSpan(((y + row) * Width + x + left) * 4));
        MarkChanged(y + top, y + top + height);
    }

    private static Color32 Multiply(Color32 c)
        => c.A == 255 ? c : new((byte)((c.R * c.A + 127) / 255), (byte)((c.G * c.A + 127) / 255), (byte)((c.B * c.A + 127) / 255), c.A);

    private static Color32 Divide(Color32 c)
        => c.A is 0 or 255 ? c : new((byte)Math.Min(255, (c.R * 255 + c.A / 2) / c.A), (byte)Math.Min(255, (c.G * 255 + c.A / 2) / c.A),
            (byte)Math.Min(255, (c.B * 255 + c.A / 2) / c.A), c.A);
}
