namespace com.vexmoor.project.app.view.popup;

/// <summary>Asks for one of several answers; the first is chosen from the start.</summary>
public class TogglePopup : Popup
{
    public DisableToggle[] toggles = [];
    public ToggleGroup group = null!;

    /// <summary>Chooses an answer.</summary>
    public void ResetToggle(int onNum) => toggles[onNum].isOn = true;

    protected override void OnBuild()
    {
        base.OnBuild();
        ResetToggle(0);
    }
}
