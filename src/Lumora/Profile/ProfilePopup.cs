namespace Lumora;

/// <summary>Asks or tells something about one profile picture. What a layout leaves out is passed over.</summary>
public sealed class ProfilePopup : Popup<ProfilePopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        public WWWFile.DownloadPath? profilePath;
        public string artistName = "", groupName = "";
    }

    public Profile profile = null!;
    public Text? artistName, groupName;

    protected override void OnBuild()
    {
        base.OnBuild();
        profile.UpdateFace(Given.profilePath);
        artistName?.Value = Given.artistName;
        groupName?.Value = Given.groupName;
    }
}
