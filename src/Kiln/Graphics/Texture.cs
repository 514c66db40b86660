using System.Numerics;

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

    public byte[] Pixels { get; }

    /// <summary>Beyond its edges the picture begins again, instead of going on with its last pixels.</summary>
    public bool Repeats { get; set; }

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
    }
}
