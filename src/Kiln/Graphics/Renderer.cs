namespace Kiln;

/// <summary>Draws all layers of a frame, back to front.</summary>
public static class Renderer
{
    private static readonly List<ScreenLayer> Layers = [];

    /// <summary>Off, no layer is asked to draw: for runs that nobody watches.</summary>
    public static bool IsOn { get; set; } = true;

    /// <summary>What the last frame was made of.</summary>
    internal static Painter Painter { get; } = new();

    internal static void Add(ScreenLayer layer) => Layers.Add(layer);

    internal static void Remove(ScreenLayer layer) => Layers.Remove(layer);

    internal static void DrawFrame()
    {
        if (!IsOn)
            return;
        SortLayers();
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
        for (int i = 1; i < Layers.Count; i++)
            for (int at = i; at > 0 && Layers[at - 1].Order > Layers[at].Order; at--)
                (Layers[at - 1], Layers[at]) = (Layers[at], Layers[at - 1]);
    }
}
