/*
 * Ties being enabled to the touch box: switching the button switches the box and fades to the
 * matching colour. The base class fetches the box before it calls OnEnableVirtual, which relies on
 * that to choose the colour.
 */
namespace Lumora;

/// <summary>A button that can be switched off: it is grey then and takes no touches.</summary>
public class UIButton : UIButtonColor
{
    public Color disabledColor = new(0.5f, 0.5f, 0.5f);

    public bool isEnabled
    {
        get => buttonCollider is { Enabled: true };
        set => SetEnabled(value, immediate: false);
    }

    /// <summary>The same without a fade.</summary>
    public bool enabledImmediate
    {
        set => SetEnabled(value, immediate: true);
    }

    private void SetEnabled(bool value, bool immediate)
    {
        buttonCollider ??= Object.Get<TouchBox>();
        // Without a touch box nothing happens and isEnabled stays false; an unchanged value starts
        // no new fade.
        if (buttonCollider is null || buttonCollider.Enabled == value)
            return;
        buttonCollider.Enabled = value;
        UpdateColor(value, immediate);
    }

    public void UpdateColor(bool shouldBeEnabled, bool immediate) => Fade(shouldBeEnabled ? defaultColor : disabledColor, immediate);

    protected override void OnEnableVirtual() => UpdateColor(isEnabled, immediate: false);

    public override void OnPress(bool isPressed)
    {
        if (isEnabled)
            base.OnPress(isPressed);
    }
}
