using SkiaSharp;

namespace Kiln;

/// <summary>Picture files in (PNG, JPEG, WebP) and out (PNG, WebP).</summary>
public static class Pictures
{
    /// <summary>No graphics card takes more, and a few bytes can claim to be a picture of any size.</summary>
    private const int LargestSide = 8192;

    /// <summary>Smaller copies are of no use.</summary>
    private const int SmallestSide = 32;

    /// <summary>Decodes a picture, on any thread. Null, with a line in the log, when it cannot be read.</summary>
    /// <param name="file">The whole file.</param>
    /// <param name="name">Names the texture and tells which picture was broken.</param>
    public static unsafe Texture? Decode(ReadOnlySpan<byte> file, string name)
    {
        using SKData data = SKData.CreateCopy(file);
        using SKCodec? codec = SKCodec.Create(data);
        if (codec is null)
            return Refuse(name, "it is no picture");
        (int width, int height) = (codec.Info.Width, codec.Info.Height);
        if (width > LargestSide || height > LargestSide)
            return Refuse(name, $"{width} x {height} pixels are too many");

        Texture texture = new(name, width, height);
        fixed (byte* pixels = texture.Pixels)
        {
            SKCodecResult result = codec.GetPixels(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul), (nint)pixels);
            // The upper part of a file that was cut off is better than nothing.
            if (result is not (SKCodecResult.Success or SKCodecResult.IncompleteInput))
                return Refuse(name, result.ToString());
        }
        for (Texture it = texture; Math.Min(it.Width, it.Height) >= 2 * SmallestSide; it = it.Half)
            it.Half = Halve(it);
        return texture;
    }

    private static unsafe Texture Halve(Texture texture)
    {
        Texture half = new(texture.Name, texture.Width / 2, texture.Height / 2);
        fixed (byte* from = texture.Pixels, to = half.Pixels)
        {
            using SKPixmap whole = new(new(texture.Width, texture.Height, SKColorType.Rgba8888, SKAlphaType.Premul), (nint)from);
            using SKPixmap small = new(new(half.Width, half.Height, SKColorType.Rgba8888, SKAlphaType.Premul), (nint)to);
            whole.ScalePixels(small, new SKSamplingOptions(SKFilterMode.Linear));
        }
        return half;
    }

    /// <summary>Reads a file and decodes it on a worker thread.</summary>
    public static BackgroundWork<Texture?> LoadAsync(string path) => Background.Run(() =>
    {
        try
        {
            return Decode(File.ReadAllBytes(path), path);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            return Refuse(path, fault.Message);
        }
    });

    public static unsafe byte[] ToPng(Texture texture)
    {
        fixed (byte* pixels = texture.Pixels)
        {
            SKImageInfo info = new(texture.Width, texture.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
            using SKPixmap picture = new(info, (nint)pixels);
            using SKData? data = picture.Encode(SKEncodedImageFormat.Png, 100);
            return data?.ToArray() ?? throw new InvalidOperationException($"Texture '{texture.Name}' cannot be written as a picture");
        }
    }

    /// <summary>A part of a picture at another size, as a small WebP file.</summary>
    /// <param name="texture">The picture.</param>
    /// <param name="left">Where the part begins, in pixels from the upper left corner.</param>
    /// <param name="top">The same downwards.</param>
    /// <param name="scale">Of the part.</param>
    /// <param name="width">Of the new picture.</param>
    /// <param name="height">The same.</param>
    public static unsafe byte[] ToWebP(Texture texture, int left, int top, float scale, int width, int height)
    {
        const int Quality = 82;
        fixed (byte* pixels = texture.Pixels)
        {
            using SKImage whole = SKImage.FromPixels(new SKImageInfo(texture.Width, texture.Height, SKColorType.Rgba8888, SKAlphaType.Premul), (nint)pixels);
            using SKSurface part = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
            part.Canvas.Scale(scale);
            part.Canvas.DrawImage(whole, -left, -top, new SKSamplingOptions(SKCubicResampler.Mitchell));
            using SKData data = part.Snapshot().Encode(SKEncodedImageFormat.Webp, Quality);
            return data.ToArray();
        }
    }

    /// <summary>Writes a PNG file; false, with a line in the log, when that cannot be done.</summary>
    public static bool Save(Texture texture, string file)
    {
        try
        {
            if (Path.GetDirectoryName(Path.GetFullPath(file)) is { } folder)
                Directory.CreateDirectory(folder);
            File.WriteAllBytes(file, ToPng(texture));
            return true;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Error($"Cannot save the picture: {fault.Message}");
            return false;
        }
    }

    private static Texture? Refuse(string name, string reason)
    {
        Log.Warning($"Picture '{name}' cannot be shown: {reason}");
        return null;
    }
}
