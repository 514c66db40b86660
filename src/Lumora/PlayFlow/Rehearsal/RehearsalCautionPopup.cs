namespace Lumora;

/// <summary>Says what a rehearsal does not bring. The player can spare themselves the rest of the day's reminders.</summary>
public sealed class RehearsalCautionPopup : Popup
{
    public Toggle DayCheckState = null!;

    protected override bool OnClickOverride(object? pressed)
    {
        if (DayCheckState.IsOn)
            SelectMusicControl.RehearsalCautionTodayCheckSave();
        return true;
    }
}
