namespace Kiln;

/// <summary>
/// A tree of rectangles drawn back to front: parents below their children, later children over earlier ones.
/// It fills the logical screen unless it hangs on another canvas, out of which its <see cref="ScreenLayer.Order"/>
/// then lifts it. Switched off it neither draws nor takes touches.
/// </summary>
public sealed class Canvas : ScreenLayer
{
    protected internal override void Awake()
    {
        if (CanvasNode is null)
            Log.Error($"Canvas '{Name}' stands on an object without a rectangle");
        else if (Node.Parent is not Kiln.CanvasNode)
            CanvasNode.SizeDelta = ScreenInfo.Size;
    }

    protected internal override void Draw(Painter painter) { }
}
