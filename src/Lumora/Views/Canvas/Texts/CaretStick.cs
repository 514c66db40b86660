namespace Ext.Kiln3D.UI;

/// <summary>Sets the caret of an input field right against its letters, and takes the placeholder away while the player writes.</summary>
public sealed class CaretStick : ManagedComponent
{
    public InputField input = null!;

    /// <summary>How far the caret is moved.</summary>
    public Vector2 padding;

    private bool isSelected, alreadyFixed;

    protected override void LateUpdate()
    {
        if (!input.IsAlive() || input.IsFocused == isSelected)
            return;
        isSelected = input.IsFocused;
        if (isSelected || input.Value == "")
            input.Placeholder?.Object.SetActive(!isSelected);
        if (alreadyFixed)
            return;
        alreadyFixed = true;
        if (input.Node.Find($"{input.Name} Input Caret") is CanvasNode caret)
            caret.AnchoredPosition += padding;
    }
}
