namespace Lumora;

/// <summary>What a new player can begin with, and a way to the page that tells the chances.</summary>
public sealed class StarterPackPopup : Popup
{
    /// <summary>There only while the server has such a page.</summary>
    public SceneObject rootBoxDetails = null!;

    protected override void OnBuild()
    {
        base.OnBuild();
        rootBoxDetails.SetActive(NetworkControl.ProbabilityUrl != "");
    }

    /// <summary>Called by the layout.</summary>
    private void OnRootBoxDetailsClicked()
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        UriExecuteControl.OpenUrlSafe(NetworkControl.ProbabilityUrl, false, 0, null, StepAsideFor);
    }
}
