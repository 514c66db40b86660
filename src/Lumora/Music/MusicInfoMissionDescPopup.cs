namespace Lumora;

/// <summary>What has to be done for a picture or movie about a song.</summary>
public sealed class MusicInfoMissionDescPopup : Popup<MusicInfoMissionDescPopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        public int done, target;

        /// <summary>It can be done somewhere.</summary>
        public bool hasLink;
    }

    public Text progress = null!;
    public ProgressBar gauge = null!;

    protected override void OnBuild()
    {
        base.OnBuild();
        progress.Value = $"{Given.done:#,0} / {Given.target:#,0}";
        gauge.Value = Given.target > 0 ? (float)Given.done / Given.target : 0;
        BtnOkVisible = Given.hasLink;
    }
}
