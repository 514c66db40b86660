namespace Ext.Kiln3D.UI;

/// <summary>An input field whose placeholder goes as soon as the player may write.</summary>
public sealed class InputFieldExt : InputField
{
    protected override void LateUpdate()
    {
        base.LateUpdate();
        if (IsFocused && Placeholder.IsAlive())
            Placeholder.Enabled = false;
    }
}
