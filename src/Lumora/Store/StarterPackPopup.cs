namespace Lumora;

/// <summary>What a new player can begin with, and the ways to the page that tells the chances and to all cards.</summary>
public sealed class StarterPackPopup : Popup
{
    /// <summary>The text with the link to the cards.</summary>
    private const int Cards = 100000002;

    /// <summary>There only while the server has such a page.</summary>
    public SceneObject rootBoxDetails = null!;

    protected override void OnBuild()
    {
        base.OnBuild();
        rootBoxDetails.SetActive(NetworkControl.ProbabilityUrl != "");
    }

    // Called by the layout.

    private void OnRootBoxDetailsClicked()
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        UriExecuteControl.OpenUrlSafe(NetworkControl.ProbabilityUrl, false, 0, null, StepAsideFor);
    }

    private void OnCardDetailsClicked()
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        UriExecuteControl.OpenUri_AllPopupClose(new(LocaleControl.GetString(Cards)), external: false);
    }
}
