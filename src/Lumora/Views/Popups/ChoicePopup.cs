namespace com.vexmoor.project.app.view.popup;

/// <summary>Offers several ways on; a press on one is the answer.</summary>
public sealed class ChoicePopup : Popup
{
    /// <summary>Called by the layout with the number of the way.</summary>
    public void OnPick(int index)
    {
        SoundFx.Play(SelectSound);
        SelectButtonIndex = index;
        OnOk();
    }
}
