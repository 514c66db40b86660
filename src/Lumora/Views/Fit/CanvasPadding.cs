namespace Ext.Kiln3D.UI;

/// <summary>Keeps an element off the cut-outs of a screen, by the same width on both sides.</summary>
public sealed class CanvasPadding : Component
{
    /// <summary>The part of the screen without cut-outs. Windows have none.</summary>
    public static Rect SafeArea { get; set; } = new(0, 0, ScreenInfo.Width, ScreenInfo.Height);

    protected override void Start() => Check();

    public void Check()
    {
        Vector2 screen = KilnExtension.ScreenSize;
        float inset = screen.X - SafeArea.Width;
        CanvasNode!.AnchorMin = new(SafeArea.X / screen.X, 0);
        CanvasNode.AnchorMax = new((SafeArea.X + SafeArea.Width - inset) / screen.X, 1);
    }
}
