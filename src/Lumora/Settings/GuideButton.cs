namespace Lumora;

/// <summary>Opens the guide at the entry about the popup or scene that it stands in.</summary>
public sealed class GuideButton : Component
{
    public GuideType Entry;

    protected override void Awake() => Object.SetActive(HelpControl.IsEnableHelp);

    /// <summary>Called by the layout.</summary>
    private void OnGuide()
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        if (Object.GetInParents<Popup>() is { } popup)
            popup.StepAside(done => GuideAssist.Open(Entry, _ => done()));
        else
            GuideAssist.Open(Entry);
    }
}
