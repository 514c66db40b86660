using System.Numerics;
using Kiln;
using Xunit;

namespace Lumora.Tests.Kiln;

public class GraphicsVectorArtTest : EngineTest
{
    [Fact]
    public void Art_is_drawn_for_the_size_it_is_shown_in()
    {
        Sprite sprite = VectorArt.FromSvg("half", """<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 10 10"><rect width="5" height="10" fill="#f00"/></svg>""", new(10, 10));
        Assert.Equal((new(10, 10), new(10, 10)), (sprite.NativeSize, sprite.Pixels.Size));
        Sprite large = sprite.At(new(200, 200));
        Assert.Equal(new Vector2(200, 200), large.Pixels.Size);
        Assert.Same(large, sprite.At(new(190, 190)));
        Assert.Equal((255, 0), (AlphaAt(large, 98, 50), AlphaAt(large, 102, 50)));
    }

    [Fact]
    public void Missing_and_broken_art_shows_a_mark_and_gives_one_line()
    {
        foreach (Sprite sprite in new[] { VectorArt.Get("icons/no-such-icon"), VectorArt.Get("icons/no-such-icon"), VectorArt.FromSvg("broken", "<svg><g", new(24, 24)) })
            Assert.Equal(255, AlphaAt(sprite.At(new(24, 24)), 12, 12));
        Assert.Equal(2, Logged.Count);
    }

    private static int AlphaAt(Sprite sprite, int x, int y)
        => sprite.Texture.Pixels[(((int)sprite.Pixels.Y + y) * sprite.Texture.Width + (int)sprite.Pixels.X + x) * 4 + 3];
}
