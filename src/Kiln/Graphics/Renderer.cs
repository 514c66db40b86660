namespace Kiln;

/// <summary>Draws all layers of a frame, back to front.</summary>
public static class Renderer
{
    private static readonly List<ScreenLayer> Unsorted = [];

    /// <summary>Off, no layer is asked to draw: for runs that nobody watches.</summary>
    public static bool IsOn { get; set; } = true;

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
        Painter.Begin();
        foreach (ScreenLayer layer in Layers)
        {
            Painter.BeginLayer();
            World.Guard(layer, static it => ((ScreenLayer)it).Draw(Painter));
        }
        Window.Current?.Device.Draw(Painter);
        Atlas.ClearWhenFull();
    }

    /// <summary>Orders change seldom, so there is next to nothing to do; equal ones keep the order in which they came.</summary>
    private static void SortLayers()
    {
        for (int i = 1; i < Unsorted.Count; i++)
            for (int at = i; at > 0 && Unsorted[at - 1].Order > Unsorted[at].Order; at--)
                (Unsorted[at - 1], Unsorted[at]) = (Unsorted[at], Unsorted[at - 1]);
    }
}
