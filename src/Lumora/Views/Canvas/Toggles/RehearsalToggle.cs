namespace Ext.Kiln3D.UI;

/// <summary>A switch that somebody may keep where it is.</summary>
public sealed class RehearsalToggle : ButtonToggle
{
    /// <param name="answer">True lets the switch move.</param>
    public delegate void OnChangeStartEvent(bool isOn, Action<bool> answer);

    public event OnChangeStartEvent? onValueChangedStart;

    public override void OnClick(bool isOn)
    {
        if (onValueChangedStart is null)
            OnClickEvent(isOn);
        else
            onValueChangedStart(isOn, mayMove =>
            {
                if (mayMove)
                    OnClickEvent(isOn);
            });
    }

    private void OnClickEvent(bool isOn) => Slide(isOn, isLoading: false);
}
