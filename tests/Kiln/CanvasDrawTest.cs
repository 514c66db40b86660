/*
 * Puts boxes, images and lights on the canvas, renders a frame and compares colours at chosen
 * points with what geometry and blending give. The window opens at the screen's size, so canvas
 * and pixel positions agree except in the test that swaps in a higher one. ColorsAt steps the
 * engine before it reads, so changes made just before it are seen, and that frame counts where a
 * fade is timed. Two tests compare whole captures or count allocations instead.
 */
using SkiaSharp;

namespace Lumora.Tests.Kiln;

/// <summary>Draws into an unseen window and looks at the pixels.</summary>
public sealed class CanvasDrawTest : CanvasTest
{
    private static readonly Color Red = new(1, 0, 0), Green = new(0, 1, 0), Blue = new(0, 0, 1);
    /// <summary>
    /// Not readonly, since one test replaces it with a higher window.
    /// </summary>
    private Window window;

    public CanvasDrawTest() => window = Window.Open(new() { Headless = true, WindowSize = (ScreenInfo.Width, ScreenInfo.Height) })!;

    public override void Dispose()
    {
        window.Dispose();
        base.Dispose();
    }

    /// <summary>Red, green and blue, one digit each, at places from the upper left corner.</summary>
    private string ColorsAt(params (int X, int Y)[] places)
    {
        // Draws what has changed since the last look, and moves time on by a frame.
        Step();
        Texture picture = window.Device.Read();
        return string.Join(' ', places.Select(place =>
        {
            // Four bytes a pixel, row after row from the top; the alpha is not looked at.
            int at = (place.Y * picture.Width + place.X) * 4;
            // Rounds to the nearest hex digit, as 17 steps make one: 255 gives F, 128 gives 8 and
            // 51 gives 3.
            return string.Concat(picture.Pixels.AsSpan(at, 3).ToArray().Select(static channel => $"{(channel + 8) / 17:X}"));
        }));
    }

    [Fact]
    public void A_box_has_corners_lines_shadows_and_gradients()
    {
        Put<Box>(Screen, "frame", 100, 100, 200, 100, static box => (box.Radius, box.Fill, box.Border, box.BorderColor) = (20, Red, 4, Green));
        // The first point lies outside the rounded corner and is black. The next is in the 4 units
        // of border, the third just below it. (110, 110) is about 14 from the corner's centre at
        // (120, 120), within the inner radius of 16, and so is filled.
        Assert.Equal("000 0F0 F00 F00 0F0 000", ColorsAt((101, 101), (200, 101), (200, 105), (110, 110), (101, 150), (99, 150)));

        // A clear box shows its shadow round itself and nothing of it inside.
        Put<Box>(Screen, "glow", 500, 100, 200, 100, static box => (box.Radius, box.Fill, box.Shadow) = (20, Color.Clear, new(0, 30, 0, Blue)));
        // The shadow is the box moved down by 30, from 130 to 230. So 150 lies inside the clear
        // box, 210 in the shadow and 235 beyond it.
        Assert.Equal("000 00F 000", ColorsAt((600, 150), (600, 210), (600, 235)));

        Put<Box>(Screen, "across", 100, 300, 201, 50,
            static box => (box.Radius, box.Fill) = (25, Gradient.Linear(90, new(0, Red), new(0.5f, Green), new(1, Blue))));
        Put<Box>(Screen, "down", 400, 300, 50, 201, static box => box.Fill = Gradient.Linear(180, new(0, Red), new(1, Blue)));
        // The point at 200 is the middle of the 201 wide box, pure green. The other is 40 percent
        // down: 0.6 red and 0.4 blue give 9 and 6.
        Assert.Equal("0F0 906", ColorsAt((200, 325), (425, 380)));
    }

    [Fact]
    public void A_higher_window_is_filled_by_what_reaches_the_edges_of_the_screen_and_hides_what_waits_beside_it()
    {
        const int Bar = 160;
        window.Dispose();
        // The window gains a bar of 160 above and below, so the screen's y = 0 is at pixel row
        // 160.
        window = Window.Open(new() { Headless = true, WindowSize = (ScreenInfo.Width, ScreenInfo.Height + 2 * Bar) })!;
        Box ground = Put<Box>(Screen, "ground", 0, 0, ScreenInfo.Width, ScreenInfo.Height, static box => box.Fill = Red);
        Put<Box>(Screen, "band", 0, 0, ScreenInfo.Width, 100, static box => box.Fill = Gradient.Linear(180, new(0, Green), new(1, Green)));
        // Half of this box hangs below the screen's edge.
        Box waiting = Put<Box>(Screen, "waiting", 100, ScreenInfo.Height - 50, 100, 100, static box => box.Fill = Blue);
        int bottom = Bar + ScreenInfo.Height;
        // The band touches the upper edge and is drawn on into the bar above it.
        Assert.Equal("0F0 0F0 F00", ColorsAt((850, 1), (850, Bar + 90), (850, Bar + 110)));
        // The waiting box is cut at the edge, and the bar below it shows the ground, down to its
        // last row.
        Assert.Equal("00F F00 F00", ColorsAt((150, bottom - 10), (150, bottom + 10), (850, bottom + Bar - 1)));

        // Under a clip that reaches the window, the same box may be seen in the bar. Both parents
        // fill the screen, so it keeps its place without keepWorld.
        Put<Box>(Screen, "opened", 0, 0, ScreenInfo.Width, ScreenInfo.Height, static box => box.Fill = Color.Clear).Object.Add<Clip>().ReachesWindow = true;
        waiting.Node.SetParent(Screen.Children[^1], keepWorld: false);
        Assert.Equal("00F", ColorsAt((150, bottom + 10)));
        ground.Object.SetActive(false);
        Assert.Equal("000", ColorsAt((850, bottom + 10)));
        // The light's centre is on the edge, and it shines into the bar without such a clip.
        Put<Glow>(Screen, "light", 600, ScreenInfo.Height - 250, 500, 500, static light => light.Color = Blue);
        Assert.NotEqual("000", ColorsAt((850, bottom + 10)));
    }

    [Fact]
    public void Groups_clips_and_fades_change_what_is_drawn()
    {
        Box frame = Put<Box>(Screen, "frame", 100, 100, 100, 100, static box => box.Fill = Red);
        Put<Box>(frame.Node, "inner", 50, 50, 100, 100, static box => box.Fill = Blue);
        // The inner box reaches beyond its parent, which cuts nothing until it has a Clip.
        Assert.Equal("F00 00F 00F", ColorsAt((110, 110), (160, 160), (240, 240)));
        frame.Object.Add<Clip>();
        CanvasGroup group = frame.Object.Add<CanvasGroup>();
        group.Alpha = 0.2f;
        // The group fades its boxes one by one, not as one picture. Blue at 0.2 lies over red at
        // 0.2, which leaves red 0.2 × 0.8 = 0.16, or digit 2, and blue 0.2, or digit 3.
        Assert.Equal("300 203 000", ColorsAt((110, 110), (160, 160), (240, 240)));
        group.Alpha = 1;
        frame.CrossFadeAlpha(0, 0.5f);
        // With the step in ColorsAt this makes 15 frames, a quarter of a second and half the fade.
        // The box's own colour keeps its alpha.
        Step(14);
        Assert.Equal("800", ColorsAt((110, 110)));
        Assert.Equal(1, frame.Color.A);
    }

    [Fact]
    public void A_clip_within_a_button_does_not_cut_the_line_round_it()
    {
        Box list = Put<Box>(Screen, "list", 100, 100, 300, 300, static box => box.Fill = Color.Clear);
        list.Object.Add<Clip>();
        Button button = Put<Button>(list.Node, "button", 0, 0, 200, 80);
        Put<Clip>(button.Node, "title", 50, 20, 50, 20);
        new SceneObject("words", button.Node.Find("title"), onCanvas: true);
        CanvasFocus.Set(button);
        // Five units left of both list and button, where the focus line runs. Neither the list's
        // clip nor the one inside the button may cut it.
        Assert.Equal("DDD", ColorsAt((95, 140)));
    }

    [Fact]
    public void Images_are_sliced_tiled_and_filled()
    {
        byte[] pixels = new byte[3 * 3 * 4];
        // Nine pixels: blue in the middle, green in the upper left corner and red elsewhere. At 40
        // units a pixel the whole sprite measures 120.
        for (int i = 0; i < 9; i++)
            (i == 4 ? [0, 0, 255, 255] : i == 0 ? new byte[] { 0, 255, 0, 255 } : [255, 0, 0, 255]).CopyTo(pixels, i * 4);
        Sprite sprite = new("dot", new("dot", 3, 3, pixels), new(0, 0, 3, 3), Vector4.One) { UnitsPerPixel = 40 };
        Put<Image>(Screen, "sliced", 0, 0, 180, 180, image => (image.Sprite, image.Mode) = (sprite, ImageMode.Sliced));
        Put<Image>(Screen, "tiled", 200, 0, 330, 330, image => (image.Sprite, image.Mode) = (sprite, ImageMode.Tiled));
        Put<Image>(Screen, "filled", 800, 0, 90, 90,
            image => (image.Sprite, image.Mode, image.FillFrom, image.FillAmount) = (sprite, ImageMode.Filled, Side.Bottom, 0.5f));
        // Sliced, the corner keeps its 40 units while the edges and the middle stretch.
        Assert.Equal("0F0 F00 00F", ColorsAt((5, 5), (90, 5), (90, 90)));
        // Tiled, the whole sprite repeats at 120 units. The last point is 260 into the image, 20
        // into the third tile, and so in its green corner.
        Assert.Equal("00F 00F 0F0", ColorsAt((260, 60), (500, 300), (460, 260)));
        // Half filled from below, the image begins at y = 45; the row above it stays empty.
        Assert.Equal("000 00F F00", ColorsAt((845, 44), (845, 45), (845, 88)));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(16)]
    public void Fine_lines_of_a_picture_that_is_shown_small_do_not_sparkle(float radius)
    {
        const int side = 128;
        byte[][] colours = [[255, 0, 0, 255], [0, 0, 255, 255]];
        // The even width makes red and blue alternate by column. Shown at 40 of 128, more than
        // three columns share a pixel and must blend to an even purple, while at full size they
        // stay sharp.
        Texture stripes = new("stripes", side, side, [.. Enumerable.Range(0, side * side).SelectMany(i => colours[i % 2])]);
        Texture decoded = Pictures.Decode(Pictures.ToPng(stripes), "stripes")!;
        Put<Image>(Screen, "small", 100, 100, 40, 40, image => (image.Sprite, image.Radius) = (new(decoded), radius));
        Put<Image>(Screen, "whole", 200, 100, side, side, image => (image.Sprite, image.Radius) = (new(decoded), radius));
        Assert.Equal("808 808 808 F00 00F", ColorsAt((115, 120), (116, 120), (117, 120), (230, 150), (231, 150)));
    }

    [Fact]
    public void Lights_look_the_same_wherever_their_shapes_lie_in_the_atlas()
    {
        Put<LightSticks>(Screen, "crowd", 0, 0, ScreenInfo.Width, ScreenInfo.Height);
        Put<Dust>(Screen, "dust", 0, 0, ScreenInfo.Width, ScreenInfo.Height);
        byte[] together = Renderer.CaptureScreen()!.Pixels;

        // One shape is on the first page, which is full before the others come.
        Atlas.Clear();
        Texture page = LightShape.Spot.Sprite.Texture;
        // Large pieces fill most of the first page and small ones the gaps, until one lands on
        // another page. The loop needs no body, as adding is its condition.
        foreach ((int width, int height) in new[] { (500, 500), (8, 24) })
            while (Atlas.Add("other", width, height, static canvas => canvas.Clear(SKColors.Red)).Texture == page) ;
        Assert.NotSame(page, LightShape.Stick.Sprite.Texture);
        Assert.NotSame(page, LightShape.Disc.Sprite.Texture);
        // A difference of 2 in 255 is let pass as rounding.
        Assert.InRange(Renderer.CaptureScreen()!.Pixels.Zip(together, static (now, before) => Math.Abs(now - before)).Max(), 0, 2);
    }

    [Fact]
    public void Bars_that_grow_and_change_their_colours_need_no_new_pictures()
    {
        Box bar = Put<Box>(Screen, "bar", 100, 100, 100, 16, static box => (box.Radius, box.Glow) = (8, new(0, 0, 20, Red)));
        Gradient[] fills = [Gradient.Linear(90, new(0, Red), new(1, Blue)), Blue];
        // The first thirty rounds make what is made once. The next thirty are measured with widths
        // not seen before, so anything built anew for a width would show.
        for (int i = 0; i < 30; i++)
            Grow(i);
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 30; i < 60; i++)
            Grow(i);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);

        void Grow(int i)
        {
            bar.CanvasNode!.SizeDelta = new(100 + i * 3.3f, 16);
            bar.Fill = fills[i % 2];
            bar.Color = new(1, 1, 1, i / 60f);
            Engine.Step();
        }
    }
}
