/*
 * Checks with tiny pictures that ImageMerger copies and blends the right pixels.
 */
namespace Lumora.Tests.PlayFlow;

public class ImageMergerTest
{
    [Fact]
    public void Writes_a_rectangle_into_another_picture()
    {
        Color32 red = new(200, 0, 0, 128), blue = new(0, 0, 100);
        Color32[] from = [default, default, default, default, red, red];
        Color32[] to = [.. Enumerable.Repeat(blue, 9)];
        ImageMerger.SetPixels32_src32(to, 3, 1, 2, 2, 1, from, 0, 2, 2);
        Assert.Equal([.. Enumerable.Repeat(blue, 7), red, red], to);
        // Alpha 128 of 255 leaves red 200 * 128 / 255 = 100 and blue 100 * 127 / 255 = 49, both
        // rounded down.
        ImageMerger.SetPixels32_AlphaBlending_src32_NoDestAlpha(to, 3, 0, 0, 1, 1, from, 1, 2, 2);
        Assert.Equal(new Color32(100, 0, 49), to[0]);
    }
}
