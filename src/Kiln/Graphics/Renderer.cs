using System.Numerics;

namespace Kiln;

/// <summary>Draws all layers of a frame, back to front.</summary>
public static class Renderer
{
    private static readonly List<ScreenLayer> Unsorted = [];

    /// <summary>Off, no layer is asked to draw: for runs that nobody watches.</summary>
    public static bool IsOn { get; set; } = true;

    /// <summary>What is on the screen moves fast, also while nobody touches it: every picture counts.</summary>
    public static bool IsLively { get; set; }

    /// <summary>Off, a frame is laid out but not drawn.</summary>
    internal static bool IsShown { get; set; } = true;

    /// <summary>What the last frame was made of.</summary>
    internal static Painter Painter { get; } = new();

    /// <summary>All running layers, back to front.</summary>
    internal static List<ScreenLayer> Layers
    {
        get
        {
            SortLayers();
            return Unsorted;
        }
    }

    internal static void Add(ScreenLayer layer) => Unsorted.Add(layer);

    internal static void Remove(ScreenLayer layer) => Unsorted.Remove(layer);

    internal static void DrawFrame()
    {
        if (!IsOn)
            return;
        Paint();
        if (IsShown)
            Window.Current?.Device.Draw(Painter, ScreenInfo.Viewport);
        Atlas.ClearWhenFull();
    }

    /// <summary>Draws all layers as they are now into a picture of its own; what changed since the frame was drawn is in it.</summary>
    /// <param name="area">The piece of the screen, in logical pixels from the lower left corner.</param>
    /// <param name="scale">Pixels of the picture for one pixel of the window.</param>
    public static Texture Capture(Rect area, float scale = 1)
    {
        scale *= ScreenInfo.PixelScale;
        int width = Math.Max(1, (int)(area.Width * scale)), height = Math.Max(1, (int)(area.Height * scale));
        if (Window.Current is not { } window)
            return new("Captured", width, height);
        Paint();
        Vector2 screen = ScreenInfo.Size * scale;
        return window.Device.DrawUnseen(Painter, width, height, new(-area.X * scale, area.YMax * scale - screen.Y, screen.X, screen.Y));
    }

    /// <summary>The whole screen as it is now, also in a run without a window; null on a machine that cannot draw.</summary>
    public static Texture? CaptureScreen()
    {
        using Window? unseen = Window.Current is null ? Window.Open(new() { Headless = true }) : null;
        return Window.Current is null ? null : Capture(new(0, 0, ScreenInfo.Width, ScreenInfo.Height));
    }

    private static void Paint()
    {
        List<ScreenLayer> layers = Layers;
        Painter.Begin();
        // Controls take on their looks as they are drawn, and can switch other layers on or off by that.
        for (int i = 0; i < layers.Count; i++)
        {
            Painter.BeginLayer();
            bool reachesBeyond = layers[i].FillsWindow && ScreenInfo.Overhang > 1;
            var begin = reachesBeyond ? Painter.BeginOverhang() : default;
            World.Guard(layers[i], static it => ((ScreenLayer)it).Draw(Painter));
            if (reachesBeyond)
                Painter.EndOverhang(begin);
        }
    }

    /// <summary>Orders change seldom, so there is next to nothing to do; equal ones keep the order in which they came.</summary>
    private static void SortLayers()
    {
        for (int i = 1; i < Unsorted.Count; i++)
            for (int at = i; at > 0 && Unsorted[at - 1].Order > Unsorted[at].Order; at--)
                (Unsorted[at - 1], Unsorted[at]) = (Unsorted[at], Unsorted[at - 1]);
    }
}
