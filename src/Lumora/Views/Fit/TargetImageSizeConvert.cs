/*
 * Derives the width and height of one rectangle from the scaled size of another plus padding, each
 * axis only if it is switched on. Nothing here follows the target by itself: ConvertImageSize must
 * be called again after the target has changed.
 */
namespace Lumora;

/// <summary>Grows a rectangle with another one, never below a least size.</summary>
public sealed class TargetImageSizeConvert : Component
{
    [field: LayoutField(Optional = true)]
    public CanvasNode? TargetTransform { get; set; }

    /// <summary>What grows.</summary>
    [field: LayoutField(Optional = true)]
    public CanvasNode? ConvertTransform { get; set; }

    [field: LayoutField(Optional = true)]
    public bool WidthConvert { get; set; }

    [field: LayoutField(Optional = true)]
    public bool HeightConvert { get; set; }

    [field: LayoutField(Optional = true)]
    public int PaddingWidthValue { get; set; }

    [field: LayoutField(Optional = true)]
    public int PaddingHeightValue { get; set; }

    [field: LayoutField(Optional = true)]
    public int DefaultWidthValue { get; set; }

    [field: LayoutField(Optional = true)]
    public int DefaultHeightValue { get; set; }

    /// <param name="target">Followed from now on; null keeps the present one.</param>
    public void ConvertImageSize(CanvasNode? target)
    {
        // Stored before the check, so the new target is remembered even if there is nothing to
        // resize yet.
        TargetTransform = target ?? TargetTransform;
        if (!TargetTransform.IsAlive() || !ConvertTransform.IsAlive())
            return;
        Vector3 scale = ConvertTransform.LocalScale;
        float width = TargetTransform.Rect.Width * TargetTransform.LocalScale.X + PaddingWidthValue;
        float height = TargetTransform.Rect.Height * TargetTransform.LocalScale.Y + PaddingHeightValue;
        // A target 200 wide at scale 0.5 with a padding of 20 gives 120. Against a default of 100
        // that is written, times the own scale; at or below the default the present width stays.
        if (WidthConvert && width > DefaultWidthValue)
            ConvertTransform.SetWidth(width * scale.X);
        if (HeightConvert && height > DefaultHeightValue)
            ConvertTransform.SetHeight(height * scale.Y);
    }
}
