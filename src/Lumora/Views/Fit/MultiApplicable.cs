namespace Ext.Kiln3D.UI.Multiple;

/// <summary>Something that a layout has in several variants.</summary>
public abstract class MultiApplicable : ManagedComponent
{
    /// <summary>False when there is no such variant; nothing changes then.</summary>
    public abstract bool Apply(int index);
}
