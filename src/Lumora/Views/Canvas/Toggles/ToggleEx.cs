namespace Ext.Kiln3D.UI;

/// <summary>A toggle that belongs to its group also while it is switched off: whoever is chosen meanwhile takes its place.</summary>
public sealed class ToggleEx : Toggle
{
    protected override void OnDisable()
    {
        base.OnDisable();
        if (Group.IsAlive())
            Group.Register(this);
    }

    protected override void OnDestroy()
    {
        if (Group.IsAlive())
            Group.Unregister(this);
    }
}
