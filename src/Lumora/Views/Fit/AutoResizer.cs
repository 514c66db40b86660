namespace Ext.Kiln3D.UI;

/// <summary>Scales a background of another shape until it covers the screen.</summary>
public sealed class AutoResizer : ManagedComponent
{
    [field: LayoutField(Optional = true)]
    public CanvasNode? Target { get; set; }

    protected override void OnEnable() => UpdateScreenSize();

    public void UpdateScreenSize()
    {
        if (Target.IsAlive())
            Target.LocalScale = new(KilnExtension.CalcExpandAspectScale(Target.SizeDelta), 1);
    }
}
