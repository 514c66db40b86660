namespace Lumora;

/// <summary>What can be done from the title.</summary>
public sealed class TitleMenuView : View
{
    public enum EVENT
    {
        Play,
        Tutorial,
        Calibration,
        Language,
        Quit,
    }

    public Button btnPlay = null!;

    public override void Show() => Object.SetActive(true);

    public override void Hide() => Object.SetActive(false);

    /// <summary>Called by the buttons of the layout.</summary>
    public void OnPress(EVENT pressed) => DoEvent(pressed, null);
}
