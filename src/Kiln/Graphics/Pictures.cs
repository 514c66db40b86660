using SkiaSharp;

namespace Kiln;

/// <summary>Picture files in and out.</summary>
public static class Pictures
{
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
}
