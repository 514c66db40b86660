/*
 * Checks that vector art is turned into pixels for the size it is shown in, whether it comes from
 * a named icon or from composed SVG text. Composed art becomes ready only while the engine steps,
 * so those tests poll with a time limit and then read single alpha values.
 */
namespace Lumora.Tests.Kiln;

public class GraphicsVectorArtTest : EngineTest
{
    [Fact]
    public void Art_is_drawn_for_the_size_it_is_shown_in()
    {
        Sprite sprite = VectorArt.Get("icons/alert");
        Assert.Equal((new(24, 24), new(24, 24)), (sprite.NativeSize, sprite.Pixels.Size));
        Sprite large = sprite.At(new(200, 200));
        Assert.Equal(new Vector2(200, 200), large.Pixels.Size);
        // 190 is near enough to 200 that the same drawing is handed out again.
        Assert.Same(large, sprite.At(new(190, 190)));
        // A round sign: nothing in its corner, and the edge is not cut off.
        Assert.Equal((0, 255), (AlphaAt(large, 5, 5), AlphaAt(large, 100, 10)));
    }

    [Fact]
    public void Composed_art_appears_when_it_is_ready()
    {
        int composed = 0;
        Sprite sprite = Half();
        Assert.Equal(0, AlphaAt(sprite.At(new(50, 50)), 0, 0));
        Assert.True(SpinWait.SpinUntil(() => { Step(); return Half().At(new(50, 50)).Pixels.Width == 50; }, 10_000));
        // The red part covers 5 of 10 units, so at 50 pixels its edge lies at x = 25, between the
        // two probes.
        Assert.Equal((255, 0), (AlphaAt(sprite.At(new(50, 50)), 23, 10), AlphaAt(sprite.At(new(50, 50)), 27, 10)));
        Assert.Equal((new Vector2(10, 10), 1), (sprite.NativeSize, composed));

        Sprite Half() => VectorArt.FromSvg("half", () =>
        {
            composed++;
            return """<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 10 10"><rect width="5" height="10" fill="#f00"/></svg>""";
        }, new(10, 10));
    }

    [Fact]
    public void Missing_and_broken_art_shows_a_mark_and_gives_one_line()
    {
        Sprite broken = VectorArt.FromSvg("broken", () => "<svg><g", new(24, 24));
        Assert.True(SpinWait.SpinUntil(() => { Step(); return broken.Pixels.Width == 24; }, 10_000));
        foreach (Sprite sprite in new[] { VectorArt.Get("icons/no-such-icon"), VectorArt.Get("icons/no-such-icon"), broken })
            Assert.Equal(255, AlphaAt(sprite.At(new(24, 24)), 12, 12));
        // Three sprites give two lines, because the missing name is reported once though it is
        // asked for twice.
        Assert.Equal(2, Logged.Count);
    }

    /// <summary>
    /// The sprite's own corner is added first, as it can be a piece of a larger texture; alpha is
    /// the last of four bytes.
    /// </summary>
    private static int AlphaAt(Sprite sprite, int x, int y)
        => sprite.Texture.Pixels[(((int)sprite.Pixels.Y + y) * sprite.Texture.Width + (int)sprite.Pixels.X + x) * 4 + 3];
}
