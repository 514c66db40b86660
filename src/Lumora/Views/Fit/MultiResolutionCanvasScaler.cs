namespace Ext.Kiln3D.UI.Multiple;

/// <summary>Shows contents that were laid out for another screen size as large as they fit.</summary>
public sealed class MultiResolutionCanvasScaler : MultiApplicable
{
    /// <summary>The element that is laid out for one of the sizes.</summary>
    [field: LayoutField(Optional = true)]
    public CanvasNode? CanvasScaler { get; set; }

    [field: LayoutField(Optional = true)]
    public Vector2[]? Resolutions { get; set; }

    public bool TryGetResolution(int index, out Vector2 size)
    {
        bool isThere = index >= 0 && index < Resolutions?.Length;
        size = isThere ? Resolutions![index] : Vector2.Zero;
        return isThere;
    }

    public override bool Apply(int index)
    {
        if (!CanvasScaler.IsAlive() || !TryGetResolution(index, out Vector2 size))
            return false;
        Vector2 fit = KilnExtension.ScreenSize / size;
        float scale = Math.Min(fit.X, fit.Y);
        CanvasScaler.SetSize(KilnExtension.ScreenSize / scale);
        CanvasScaler.LocalScale = new(scale, scale, 1);
        return true;
    }
}
