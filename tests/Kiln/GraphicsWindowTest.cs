/*
 * Draws through layers and cameras into a headless window and compares the pixels read back, and
 * also feeds SDL events to see how window, keys and touches respond. A test hands a picture to
 * AddLayer, calls Draw, which steps the engine and reads the window, and probes the result with At
 * in world units. Events go into SDL's queue and take effect only when the window reads them;
 * input then needs a step before it can be asked for. The window has half the size of the 1704 x
 * 960 logical screen, so one pixel spans two units.
 */
using SDL;
using static SDL.SDL3;

namespace Lumora.Tests.Kiln;

/// <summary>Draws into an unseen window and looks at the pixels.</summary>
public sealed class GraphicsWindowTest : EngineTest
{
    private static readonly Rect Whole = new(0, 0, 1, 1);
    /// <summary>
    /// Not readonly, because the test without a graphics card closes this window and opens another,
    /// which Dispose must then close.
    /// </summary>
    private Window window = Window.Open(new() { Headless = true, WindowSize = (852, 480) })!;

    private sealed class Layer : ScreenLayer
    {
        [NotInLayout] public Action<Painter>? Picture;

        /// <summary>
        /// The delegate runs anew for each drawing, so a test can change a captured variable and
        /// see it in the next picture.
        /// </summary>
        protected internal override void Draw(Painter painter) => Picture?.Invoke(painter);
    }

    public override void Dispose()
    {
        window.Dispose();
        base.Dispose();
    }

    [Fact]
    public void Quads_lie_where_world_space_says_and_additive_light_adds_up()
    {
        Texture half = new("half", 2, 1, [200, 0, 0, 255, 0, 200, 0, 255]);
        // Added first but with the higher order, so it must still be drawn last. Underneath the
        // other quad its blue would be covered.
        AddLayer(1, painter => painter.Quad(null, new(100, 0, 100, 100), Whole, new(0, 0, 0.5f), Matrix4x4.Identity, Blend.Additive));
        AddLayer(0, painter => painter.Quad(half, new(-200, -100, 400, 200), Whole, Color.White, Matrix4x4.Identity));

        Texture picture = Draw();
        Assert.Equal(new Color32(0, 0, 0), At(picture, -210, 0));
        Assert.Equal(new Color32(200, 0, 0), At(picture, -190, -90));
        Assert.Equal(new Color32(0, 200, 0), At(picture, 190, -90));
        // Blue 0.5 becomes 128 and is added to the green of 200 beneath it. The probe at (190,
        // -90) misses the additive quad, which begins at y = 0.
        Assert.Equal(new Color32(0, 200, 128), At(picture, 190, 90));
    }

    [Theory]
    [InlineData(SDL_EventType.SDL_EVENT_RENDER_DEVICE_RESET)]
    [InlineData(SDL_EventType.SDL_EVENT_RENDER_DEVICE_LOST)]
    public unsafe void After_a_card_lost_its_textures_or_is_gone_the_picture_comes_back(SDL_EventType loss)
    {
        Texture red = new("red", 1, 1, [255, 0, 0, 255]);
        AddLayer(0, painter => painter.Quad(red, new(-100, -100, 200, 200), Whole, Color.White, Matrix4x4.Identity));
        // The texture has to be on the card before the loss, or there would be nothing to lose.
        Draw();
        using (SDLOpaquePointerArray<SDL_Window> windows = SDL_GetWindows()!)
            if (loss == SDL_EventType.SDL_EVENT_RENDER_DEVICE_LOST)
                SDL_DestroyRenderer(SDL_GetRenderer(windows[0]));
        Push(new() { type = (uint)loss });
        window.ReadEvents();
        // The handle is dropped as soon as the event is read. The Draw below then has to upload
        // the texture again from the pixels it keeps.
        Assert.Equal(0, red.Native);
        Assert.Equal(new Color32(255, 0, 0), At(Draw(), 0, 0));
    }

    [Theory]
    [InlineData(SDL_Keycode.SDLK_F11, SDL_Keymod.SDL_KMOD_NONE)]
    [InlineData(SDL_Keycode.SDLK_RETURN, SDL_Keymod.SDL_KMOD_LALT)]
    public void A_key_fills_the_screen_and_the_game_does_not_hear_it(SDL_Keycode key, SDL_Keymod with)
    {
        // The first round switches to full screen and the second back. Escape comes before the key
        // in both, so the second round also shows that Escape leaves the setting alone.
        foreach (int isFull in (int[])[1, 0])
        {
            Press(SDL_Keycode.SDLK_ESCAPE, SDL_Keymod.SDL_KMOD_NONE);
            Press(key, with);
            Step();
            // For Alt+Return this proves that the Return which switched the screen did not reach
            // the game's input as well.
            Assert.Equal((isFull, false), (Prefs.GetInt("full_screen"), DeviceInput.WentDown(Key.Return)));
        }

        unsafe void Press(SDL_Keycode code, SDL_Keymod mod)
        {
            SDL_Event next = new() { type = (uint)SDL_EventType.SDL_EVENT_KEY_DOWN };
            (next.key.key, next.key.mod, next.key.down) = (code, mod, true);
            SDL_PushEvent(&next);
            window.ReadEvents();
        }
    }

    private sealed class Listener : Component
    {
        /// <summary>
        /// Keeps the calls in order, so that a lost focus followed by a regained one can be told
        /// from the reverse or from a single call.
        /// </summary>
        public readonly List<bool> Heard = [];

        protected internal override void OnWindowFocus(bool focused) => Heard.Add(focused);
    }

    [Fact]
    public void Components_hear_of_another_window_in_front_and_keys_are_let_go()
    {
        // It came to the front when it was opened.
        window.ReadEvents();
        Listener listener = new SceneObject("listener").Add<Listener>();
        DeviceInput.FeedKey(Key.F, true);
        // The step makes F count as held before the focus goes. No key-up event follows, so only
        // the loss of focus can release it.
        Step();
        Push(new() { type = (uint)SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST });
        Push(new() { type = (uint)SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED });
        // Both events are read in one go, and still the listener must hear of each instead of just
        // the final state.
        window.ReadEvents();
        Step();
        Assert.Equal([false, true], listener.Heard);
        Assert.False(DeviceInput.IsDown(Key.F));
    }

    [Fact]
    public void Nothing_is_drawn_outside_a_clip_or_by_what_was_destroyed()
    {
        Texture gone = new("gone", 1, 1, [0, 255, 0, 255]);
        AddLayer(0, painter =>
        {
            painter.PushClip(new(-100, -100, 200, 200));
            // Clips narrow each other: -100 to 100 and 0 to 500 leave 0 to 100 on both axes. So
            // (50, 50) is white while (-50, 50) and (150, 50) stay black.
            painter.PushClip(new(0, 0, 500, 500));
            painter.Quad(null, new(-300, -300, 600, 600), Whole, Color.White, Matrix4x4.Identity);
            painter.PopClip();
            // Only the inner clip was popped, so of the heights -300 to -50 the outer one leaves
            // -100 to -50, where (0, -80) is probed.
            painter.Quad(gone, new(-300, -300, 600, 250), Whole, Color.White, Matrix4x4.Identity);
            // Forgotten on purpose: the next layer must not suffer from it.
        });
        // Lies wholly outside the clip that the layer before left open, so it shows only if clips
        // end with their layer.
        AddLayer(1, painter => painter.Quad(null, new(200, 200, 50, 50), Whole, Color.White, Matrix4x4.Identity));

        Texture picture = Draw();
        Color32 black = new(0, 0, 0), white = Color32.White;
        Assert.Equal([white, black, black, white], new[] { At(picture, 50, 50), At(picture, -50, 50), At(picture, 150, 50), At(picture, 225, 225) });
        Assert.Equal(new(0, 255, 0), At(picture, 0, -80));
        World.DestroyLater(gone);
        // DestroyLater takes effect in a step. From then on the picture still asks for the
        // texture, but its quad must leave no pixels.
        Step();
        Assert.Equal(black, At(Draw(), 0, -80));
    }

    [Fact]
    public void A_picture_put_together_of_kept_parts_looks_like_one_drawn_whole()
    {
        float x = 0;
        AddLayer(0, painter =>
        {
            Veil(painter, Color.White, 400);
            // The one thing that moves, between two veils that stay the same. Its place is read
            // from x at each drawing.
            painter.Quad(null, new(x, -50, 100, 100), Whole, new(1, 0, 0, 0.5f), Matrix4x4.Identity);
            Veil(painter, new(0, 0.4f, 1, 0.3f), 200);
        });
        // The loop ends with x at 60, and the drawing after it shows that place. Sixty frames with
        // small changes come first, so errors in reused parts would have time to pile up.
        for (; x < 60; x++)
            Draw();
        Texture together = Draw();
        // Throws away what was kept, so that the same scene at the same x is drawn from nothing
        // for the comparison.
        window.Device.ForgetPicture();
        Texture whole = Draw();
        // Blending in a different grouping may round differently, so each channel may be off by 2.
        // Bytes subtract as int, so a negative difference does not wrap.
        Assert.All(together.Pixels.Zip(whole.Pixels), static it => Assert.InRange(it.First - it.Second, -2, 2));

        static void Veil(Painter painter, Color color, float reach)
        {
            painter.Quad(null, new(-reach, -reach, 2 * reach, 2 * reach), Whole, color, Matrix4x4.Identity);
            // Covers the whole screen half transparently, so that parts above and below the moving
            // quad both affect the result under it.
            painter.Quad(null, new(-852, -480, 1704, 960), Whole, color.WithAlpha(0.2f), Matrix4x4.Identity);
            painter.Quad(null, new(-852, -480, 1704, 960), Whole, new(0.1f, 0.3f, 0), Matrix4x4.Identity, Blend.Additive);
        }
    }

    [Fact]
    public void Without_a_card_ornaments_move_in_few_of_the_frames_unless_the_picture_is_lively()
    {
        Assert.SkipUnless(window.Device.IsSlow, "There is a graphics card");
        // So long nobody has touched anything.
        Step(120);
        // Ten moves in 60 frames is one in six. A lively picture lifts the limit and the ornament
        // clock moves in each frame.
        Assert.Equal(10, CountMoves());
        Renderer.IsLively = true;
        Assert.Equal(60, CountMoves());

        // Count does the stepping as a side effect: the clock is compared before and after each of
        // the 60 steps.
        static int CountMoves() => Enumerable.Range(0, 60).Count(static _ =>
        {
            double before = Clock.OrnamentTime;
            Step();
            return Clock.OrnamentTime != before;
        });
    }

    [Fact]
    public unsafe void A_window_of_another_shape_shows_the_screen_between_bars_and_touches_follow()
    {
        AddLayer(0, painter => painter.Quad(null, new(-852, -480, ScreenInfo.Width, ScreenInfo.Height), Whole, Color.White, Matrix4x4.Identity));
        // Taken before the size changes, because the scale is expected to stay at this value for a
        // while.
        float sharpness = ScreenInfo.PixelScale;
        using (SDLOpaquePointerArray<SDL_Window> windows = SDL_GetWindows()!)
            SDL_SetWindowSize(windows[0], 400, 400);
        window.ReadEvents();

        Texture picture = Draw();
        Assert.Equal((400, 400), (picture.Width, picture.Height));
        // A screen of 1704 x 960 in a window 400 wide is about 225 pixels high, so it fills rows
        // 87 to 313. Rows 40 and 360 fall in the bars and 200 in the picture.
        Color32[] column = [.. new[] { 40, 200, 360 }.Select(y => picture.ReadPixels()[y * 400 + 200])];
        Assert.Equal([new(0, 0, 0), Color32.White, new(0, 0, 0)], column);
        Assert.Equal(sharpness, ScreenInfo.PixelScale);
        // While this is set, even twenty more reads may not change the scale. Once it is cleared,
        // the next read adopts the new one.
        ScreenInfo.KeepsSharpness = true;
        for (int i = 0; i < 20; i++)
            window.ReadEvents();
        Assert.Equal(sharpness, ScreenInfo.PixelScale);
        ScreenInfo.KeepsSharpness = false;
        window.ReadEvents();
        Assert.Equal(400f / ScreenInfo.Width, ScreenInfo.PixelScale, 1e-4f);

        // Finger places are fractions of the window, while the mouse event below gives pixels: 300
        // of 400 is 0.75 of the width, and 200 is half the height.
        Push(new() { tfinger = new() { type = SDL_EventType.SDL_EVENT_FINGER_DOWN, fingerID = (SDL_FingerID)77, x = 0.25f, y = 0.5f } });
        Push(new() { button = new() { type = SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN, button = 1, down = true, x = 300, y = 200 } });
        Push(new() { key = new() { type = SDL_EventType.SDL_EVENT_KEY_DOWN, key = SDL_Keycode.SDLK_F5, down = true } });
        window.ReadEvents();
        Step();
        Touch finger = DeviceInput.Touches[0], mouse = DeviceInput.Touches[1];
        // The mouse is finger 0 and the SDL finger becomes 1, whatever its own number of 77.
        // Touches are listed in order of arrival.
        Assert.Equal((1, 0), (finger.Finger, mouse.Finger));
        // Half a window pixel is two logical ones here.
        Assert.InRange(Vector2.Distance(new(ScreenInfo.Width / 4f, ScreenInfo.Height / 2f), finger.Position), 0, 4);
        Assert.InRange(Vector2.Distance(new(ScreenInfo.Width * 0.75f, ScreenInfo.Height / 2f), mouse.Position), 0, 4);
        // The touch carries the time of its event, which is why Push must stamp it.
        Assert.InRange(Clock.Now - finger.Time, 0, 1);
        Assert.True(DeviceInput.WentDown(Key.F5));
    }

    private static unsafe void Push(SDL_Event next)
    {
        // SDL events are a union whose common head holds the timestamp, so setting it here works
        // for each kind of event.
        next.common.timestamp = SDL_GetTicksNS();
        SDL_PushEvent(&next);
    }

    [Fact]
    public void Without_a_graphics_card_the_picture_is_the_same()
    {
        // Turned, stretched, tinted, additive, clipped and repeated: whatever the two ways could do differently.
        Texture stripes = new("stripes", 4, 2,
            [.. Enumerable.Range(0, 8).SelectMany(i => new byte[] { (byte)(i * 30), 100, 40, (byte)(i % 2 == 0 ? 255 : 128) })]) { Repeats = true };
        AddLayer(0, painter =>
        {
            painter.Quad(null, new(-600, -300, 1200, 600), Whole, new(0.2f, 0.1f, 0.4f), Matrix4x4.Identity);
            painter.PushClip(new(-500, -400, 900, 600));
            // The texture area of 2 by 3 lays the small texture twice across and three times up,
            // which needs Repeats.
            painter.Quad(stripes, new(-300, -300, 600, 600), new(0, 0, 2, 3), new(1, 1, 1, 0.7f), Matrix4x4.CreateRotationZ(0.4f));
            painter.PopClip();
            painter.Quad(stripes, new(100, -400, 300, 600), Whole, Color.White, Matrix4x4.Identity, Blend.Additive);
        });
        Color32[] withCard = Draw().ReadPixels();
        window.Dispose();
        // SDL reads this hint when a renderer is made, so it must be set before the window opens.
        // It is reset right after, or later windows would be drawn by software too.
        SDL_SetHint(SDL_HINT_RENDER_DRIVER, "software");
        window = Window.Open(new() { Headless = true, WindowSize = (852, 480) })!;
        SDL_ResetHint(SDL_HINT_RENDER_DRIVER);
        Color32[] without = Draw().ReadPixels();

        // Cards place the edge of a turned area a hair's breadth differently.
        int different = withCard.Zip(without)
            .Count(it => Math.Abs(it.First.R - it.Second.R) + Math.Abs(it.First.G - it.Second.G) + Math.Abs(it.First.B - it.Second.B) > 12);
        // Up to 500 of the 408,960 pixels may differ by more than 12, summed over red, green and
        // blue.
        Assert.InRange(different, 0, 500);
    }

    [Fact]
    public void A_camera_draws_the_meshes_of_its_layers_that_are_in_view()
    {
        // The widget kit's way: its units are scaled down to a camera that sees 2 units from top to bottom.
        Camera camera = new SceneObject("camera").Add<Camera>();
        camera.Size = 1;
        camera.CullingMask = 1 << 3;
        Node root = new SceneObject("root").Node;
        // The camera sees 2 units over the screen's height, so with this scale one mesh unit is
        // one logical unit and At can probe with the same numbers.
        root.LocalScale = new Vector3(2f / ScreenInfo.Height);
        int drawn = 0;

        MeshDrawer near = AddMesh(root, new(0, 0, 100, 100), new(0, 0, 255, 128), "Unlit/Transparent Colored");
        // Lies behind the blue mesh but is added after it. The probe gives 127 red and 128 blue
        // only if the farther mesh is drawn first and the half transparent one blended over it.
        AddMesh(root, new(0, 0, 100, 100), new(255, 0, 0), "Unlit/Transparent Colored").Node.LocalPosition = new(0, 0, 5);
        AddMesh(root, new(200, 0, 100, 100), new(255, 0, 0, 128), "Unlit/Additive Colored");
        // Layer 0 is not in the camera's mask, which has only bit 3 set.
        AddMesh(root, new(-100, 0, 100, 100), new(0, 255, 0), "Unlit/Transparent Colored").Object.Layer = 0;
        AddMesh(root, new(-300, 0, 100, 100), new(0, 255, 0), "Unlit/Depth Cutout");
        MeshDrawer hidden = AddMesh(root, new(0, 0, 100, 100), new(0, 255, 0), "Unlit/Transparent Colored");
        // Scaled by 2/960 this is over 2,000 units above a view 2 units high, so the mesh is
        // skipped and its BeforeDraw may not run. The count of 1 comes from the near mesh.
        hidden.Node.LocalPosition = new(0, 1_100_000, 0);
        hidden.BeforeDraw = () => drawn++;
        near.BeforeDraw = () => drawn++;
        // Scale and offset work out as (x - 450) / 25, which lies between -1 and 1 for x from 425
        // to 475. So 450 is drawn, while 420 and 480 are cut away.
        Material clipped = new("Unlit/Transparent Colored (HardClip)") { MainTextureScale = new(1 / 25f), MainTextureOffset = new(-450 / 25f, -50 / 25f) };
        AddMesh(root, new(400, 0, 100, 100), new(255, 255, 0), "").Materials = [clipped];

        Texture picture = Draw();
        Assert.Equal(new Color32(127, 0, 128), At(picture, 50, 50));
        Assert.Equal(new Color32(128, 0, 0), At(picture, 250, 50));
        Assert.Equal(new Color32(0, 0, 0), At(picture, -50, 50));
        Assert.Equal(new Color32(0, 0, 0), At(picture, -250, 50));
        Assert.Equal([new(0, 0, 0), new(255, 255, 0), new(0, 0, 0)], new[] { 420f, 450f, 480f }.Select(x => At(picture, x, 50)));
        Assert.Equal(1, drawn);
    }

    [Fact]
    public void Camera_and_screen_places_lead_back_to_each_other()
    {
        Camera camera = new SceneObject("camera").Add<Camera>();
        camera.Size = 2;
        camera.Node.LocalPosition = new(1, 0, -10);
        // Size 2 shows 4 units over a height of 960, so one unit is 240. The point is 1 unit right
        // of the camera, 2 above it and 3 - (-10) = 13 in front.
        Assert.Equal(new(ScreenInfo.Width / 2f + 240, ScreenInfo.Height, 13), camera.WorldToScreen(new(2, 2, 3)));
        Assert.Equal(new(2, 2, 3), camera.ScreenToWorld(new(ScreenInfo.Width / 2f + 240, ScreenInfo.Height, 13)));
    }

    [Fact]
    public void A_capture_shows_the_asked_piece_as_it_is_now()
    {
        Color color = new(1, 0, 0);
        AddLayer(0, painter => painter.Quad(null, new(0, 0, 100, 100), Whole, color, Matrix4x4.Identity));
        Step();
        // Changed after the step, so the window still holds red while a capture that draws anew
        // shows blue.
        color = new(0, 0, 1);
        // From the middle of the screen to the left and down: the square is its upper right corner.
        Texture picture = Renderer.Capture(new(ScreenInfo.Width / 2f - 100, ScreenInfo.Height / 2f - 100, 200, 200));
        // 200 logical units are 100 window pixels.
        Assert.Equal((100, 100), (picture.Width, picture.Height));
        Color32[] pixels = picture.ReadPixels();
        // ReadPixels gives the bottom row first. Row and column 51 lie just above and right of the
        // middle, inside the square; 48 in either falls outside.
        Assert.Equal([new(0, 0, 255), new(0, 0, 0), new(0, 0, 0)], new[] { pixels[51 * 100 + 51], pixels[51 * 100 + 48], pixels[48 * 100 + 51] });
        Assert.Equal(new Color32(255, 0, 0), At(window.Device.Read(), 50, 50));
    }

    private static MeshDrawer AddMesh(Node parent, Rect place, Color32 color, string shader)
    {
        // Layer 3 matches the mask of the camera test. An empty shader name is passed there when
        // the materials are replaced afterwards.
        MeshDrawer drawer = new SceneObject("mesh", parent) { Layer = 3 }.Add<MeshDrawer>();
        // One corner more than the triangles use, as buffers that grow have them.
        drawer.Mesh = new()
        {
            Vertices = [new(place.Min, 0), new(place.XMin, place.YMax, 0), new(place.Max, 0), new(place.XMax, place.YMin, 0), default],
            Uvs = new Vector2[5],
            Colors = [color, color, color, color, default],
            Triangles = [0, 1, 2, 2, 3, 0],
        };
        drawer.Mesh.RecalculateBounds();
        drawer.Materials = [new(shader)];
        return drawer;
    }

    private static void AddLayer(int order, Action<Painter> picture)
    {
        Layer layer = new SceneObject("layer").Add<Layer>();
        layer.Order = order;
        layer.Picture = picture;
    }

    private Texture Draw()
    {
        Step();
        return window.Device.Read();
    }

    /// <summary>The pixel at a place in world space.</summary>
    private static Color32 At(Texture picture, float x, float y)
    {
        // Goes from world to screen and then to window pixels, whose rows count from the top as in
        // Pixels. That differs from ReadPixels.
        Vector2 place = ScreenInfo.ToWindow(ScreenInfo.FromWorld(new(x, y)));
        ReadOnlySpan<byte> pixel = picture.Pixels.AsSpan(((int)place.Y * picture.Width + (int)place.X) * 4);
        return new(pixel[0], pixel[1], pixel[2], pixel[3]);
    }
}
