/*
 * Checks decoding of pictures, failures that yield null, and copying between textures. ReadPixels
 * and WritePixels count rows from the bottom, while the stored bytes start at the top.
 */
using SkiaSharp;

namespace Lumora.Tests.Kiln;

public class GraphicsPicturesTest : EngineTest
{
    private static readonly Color32 Glass = new(200, 100, 50, 51);

    [Theory]
    [InlineData(SKEncodedImageFormat.Png)]
    [InlineData(SKEncodedImageFormat.Webp)]
    [InlineData(SKEncodedImageFormat.Jpeg)]
    public void Pictures_are_decoded_with_their_colours(SKEncodedImageFormat format)
    {
        using SKBitmap bitmap = new(16, 8, SKColorType.Rgba8888, SKAlphaType.Premul);
        bitmap.Erase(new SKColor(200, 100, 50));
        using SKData data = bitmap.Encode(format, 100);
        Texture texture = Pictures.Decode(data.Span, "sample")!;
        Assert.Equal((16, 8), (texture.Width, texture.Height));
        Color32 read = texture.ReadPixels()[20];
        // Jpeg loses a little, so the three differences together may reach 7; alpha must be exact.
        Assert.True(Math.Abs(read.R - 200) + Math.Abs(read.G - 100) + Math.Abs(read.B - 50) < 8 && read.A == 255, $"{read}");
    }

    [Fact]
    public void What_is_no_picture_or_claims_to_be_huge_gives_one_line()
    {
        Assert.Null(Pictures.Decode(Pictures.ToPng(new("wide", 9000, 1)), "huge"));
        Assert.Null(Pictures.Decode("<html>"u8, "page"));
        BackgroundWork<Texture?> load = Pictures.LoadAsync("no/such/file.png");
        // Frames must go on while waiting, for at most five seconds.
        Assert.True(SpinWait.SpinUntil(() => { Step(); return load.IsDone; }, 5000));
        Assert.Null(load.Result);
        Assert.Equal(3, Logged.Count);
    }

    [Fact]
    public void Pixels_are_read_and_written_from_the_bottom_and_copied_within_the_edges()
    {
        Texture texture = new("small", 3, 2);
        Color32[] pixels = texture.ReadPixels();
        pixels[0] = Glass;
        texture.WritePixels(pixels);
        // The lower left pixel starts the second stored row, at byte 3 * 4 = 12. Colours are
        // stored multiplied by alpha: 200 * 51 / 255 = 40.
        Assert.Equal([40, 20, 10, 51], texture.Pixels[12..16]);
        Assert.Equal(Glass, texture.ReadPixels()[0]);

        Texture larger = new("large", 4, 4);
        larger.Copy(texture, 0, 0, 3, 2, x: 2, y: -1);
        // With y at -1 the source's upper row falls outside and its lower row lands in the top
        // row, third from the bottom counting from 0, at x = 2.
        Assert.Equal(Glass, larger.ReadPixels()[3 * 4 + 2]);
        Assert.Equal(1, larger.ReadPixels().Count(it => it.A != 0));
    }
}
