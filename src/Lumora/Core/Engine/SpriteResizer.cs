namespace Ext.Kiln3D;

/// <summary>Scales an image until it fills a rectangle elsewhere, whenever it is shown.</summary>
public sealed class SpriteResizer : Component
{
    public enum TYPE
    {
        Fixed,

        /// <summary>Reaches on to the edges of a screen of another shape.</summary>
        Expand,
    }

    public Image? spriteRenderer;
    public CanvasNode? rectTransform;

    [field: LayoutField(Optional = true)]
    public TYPE Type { get; set; }

    protected override void OnEnable() => UpdateResize();

    public void UpdateResize()
    {
        if (!rectTransform.IsAlive() || !spriteRenderer.IsAlive() || spriteRenderer.CanvasNode is not { Size: { X: > 0, Y: > 0 } own } image)
            return;
        Vector2 target = rectTransform.Size, scale = target / own;
        if (Type == TYPE.Expand)
            scale *= KilnExtension.CalcExpandAspectScale(target);
        image.LocalScale = new(scale, image.LocalScale.Z);
    }
}
