namespace Kiln;

/// <summary>Something that draws over the whole screen: a canvas or a camera. Layers of a higher order lie in front.</summary>
public abstract class ScreenLayer : Component
{
    public int Order;

    /// <summary>It lies behind everything, and is enlarged where the window has another shape than the screen.</summary>
    public bool FillsWindow;

    protected internal abstract void Draw(Painter painter);
}
