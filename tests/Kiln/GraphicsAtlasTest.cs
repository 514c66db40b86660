/*
 * Fills the atlas with plain pictures and reads the texture's bytes back through PixelAt to check
 * what lies in and around each picture.
 */
using SkiaSharp;

namespace Lumora.Tests.Kiln;

public class GraphicsAtlasTest : EngineTest
{
    [Fact]
    public void Pictures_keep_their_pixels_and_spread_their_edges_into_the_margin()
    {
        // Neighbours of many sizes: any overlap or a margin that reaches over shows as a wrong colour.
        List<(Sprite Sprite, SKColor Color)> added = [];
        // Widths run from 3 to 92 and heights from 5 to 74, so the packer has to mix narrow, flat
        // and large pictures.
        for (int i = 0; i < 400; i++)
        {
            SKColor color = new((byte)(i * 37), (byte)(i * 91), (byte)(i * 13));
            added.Add((Atlas.Add($"{i}", 3 + i * 7 % 90, 5 + i * 11 % 70, canvas => canvas.Clear(color)), color));
        }
        foreach ((Sprite sprite, SKColor color) in added)
        {
            Rect place = sprite.Pixels;
            // YMax is the first row past the picture, so starting one before YMin and including
            // YMax covers a margin of one pixel on both sides.
            for (int y = (int)place.YMin - 1; y <= place.YMax; y++)
                for (int x = (int)place.XMin - 1; x <= place.XMax; x++)
                    Assert.Equal(color, PixelAt(sprite.Texture, x, y));
        }
    }

    [Fact]
    public void Large_pictures_have_a_texture_of_their_own()
    {
        Sprite large = Atlas.Add("large", 900, 40, canvas => canvas.Clear(SKColors.Red));
        Assert.Equal((900, 40), (large.Texture.Width, large.Texture.Height));
        Assert.Equal(SKColors.Red, PixelAt(large.Texture, 899, 39));
    }

    private static SKColor PixelAt(Texture texture, int x, int y)
    {
        // Four bytes make a pixel, in the order red, green, blue, alpha.
        ReadOnlySpan<byte> pixel = texture.Pixels.AsSpan((y * texture.Width + x) * 4, 4);
        return new(pixel[0], pixel[1], pixel[2], pixel[3]);
    }
}
