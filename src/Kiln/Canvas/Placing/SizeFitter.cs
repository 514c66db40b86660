using System.Numerics;

namespace Kiln;

/// <summary>
/// Gives its object the size that its contents wish for: that of a text, a picture, or the children of a layout group.
/// Inside a layout group it is the group that asks for this size.
/// </summary>
public sealed class SizeFitter : Component
{
    private Vector2 fitted = new(float.NaN);

    public bool Width = true;

    public bool Height = true;

    public Vector2 Min;

    /// <summary>Largest size; 0 for no limit.</summary>
    public Vector2 Max;

    /// <summary>Added to the size of the contents.</summary>
    public Vector2 Padding;

    internal float FittedWidth
    {
        get
        {
            float width = LayoutSize.WidthOfContents(Object);
            // A text in several lines seldom fills them.
            if (Max.X > 0 && width + Padding.X > Max.X && Object.Get<Text>() is { Wrap: true } text)
                width = text.SizeAt(Max.X - Padding.X).X;
            return Limit(width + Padding.X, Min.X, Max.X);
        }
    }

    internal float FittedHeight => Limit(LayoutSize.HeightOfContents(Object) + Padding.Y, Min.Y, Max.Y);

    /// <summary>Sets the size when the contents want another one than before, so that clips may change it in between.</summary>
    internal void Fit()
    {
        if (Node.Parent?.Object.Get<LayoutGroup>() is { IsRunning: true } && Object.Get<LayoutElement>() is not { Ignored: true })
            return;
        CanvasNode node = CanvasNode!;
        if (Width && LayoutSize.Width(node) is var width && width != fitted.X)
        {
            fitted.X = width;
            node.SetSize(new(width, node.Size.Y));
        }
        if (Height && LayoutSize.Height(node) is var height && height != fitted.Y)
        {
            fitted.Y = height;
            node.SetSize(new(node.Size.X, height));
        }
    }

    private static float Limit(float size, float min, float max) => Math.Max(max > 0 ? Math.Min(size, max) : size, min);
}
