/*
 * Builds the question for a song or for an artist pack from one layout that holds a section for
 * each. OnBuild reads the given Params, switches on the section that the type names and the other
 * one off, then has ShowMusic or ShowArtistPack fill it. Tips belong to the song alone: ShowMusic
 * sets them up and OnClose stops them.
 */
namespace Lumora;

/// <summary>Asks before a song or an artist pack is downloaded.</summary>
public sealed class DownloadConfirmPopup : Popup<DownloadConfirmPopup.Params>
{
    public enum TYPE
    {
        /// <summary>
        /// Zero, so Params that set no type ask about a song.
        /// </summary>
        Music,
        ArtistPack,
    }

    public new sealed class Params : Popup.Params
    {
        public TYPE type;

        /// <summary>How much it is, ready to be read.</summary>
        public string? downloadSize;

        public WWWFile.DownloadPath? albumPath;
        public string? groupName;
        public string? musicName;

        /// <summary>The colours of the album; a clear one keeps the layout's own.</summary>
        public Color32 bgColor;

        public Color32 nameColor;

        /// <summary>Seconds until the first tip.</summary>
        public float tipDelayTime;

        /// <summary>Seconds that a tip stays.</summary>
        public float tipDisplayTerm;

        public TipView.OnMessageCallback? delegateTipMessage;

        /// <summary>
        /// This and the fields below are read for an artist pack only; downloadSize serves both
        /// kinds.
        /// </summary>
        public WWWFile.DownloadPath? artistPackIconPath;
        public string? artistPackName;
        public bool isOnVoice;
        public bool isOnSign;
    }

    public SceneObject musicInfo = null!;
    public Box bgImage = null!;
    public Image albumImage = null!;
    public Text groupText = null!;
    public Text musicName = null!;
    public Text downloadSize = null!;
    public TipView tip = null!;

    public SceneObject artistPackInfo = null!;
    public Image artistPackImage = null!;
    public SceneObject voiceIcon = null!;
    public SceneObject signIcon = null!;
    public Text artistPackName = null!;
    public Text artistPackDownload = null!;

    protected override void OnBuild()
    {
        base.OnBuild();
        Params p = Given;
        musicInfo.SetActive(p.type == TYPE.Music);
        artistPackInfo.SetActive(p.type == TYPE.ArtistPack);
        if (p.type == TYPE.Music)
            ShowMusic(p);
        else
            ShowArtistPack(p);
    }

    protected override void OnClose()
    {
        base.OnClose();
        // Runs for both kinds, though only ShowMusic sets the tip up, so Stop has to bear a tip
        // that was never started.
        tip.Stop();
    }

    private void ShowMusic(Params p)
    {
        DeliveredPicture.On(albumImage).Show(p.albumPath);
        (groupText.Value, musicName.Value, downloadSize.Value) = (p.groupName ?? "", p.musicName ?? "", p.downloadSize ?? "");
        // The alpha of bgColor decides for all three colours: when it is 0, nameColor is ignored
        // too, even if it is set.
        if (p.bgColor.A > 0)
            (bgImage.Fill, groupText.Color, musicName.Color) = (new((Color)p.bgColor), p.nameColor, p.nameColor);
        tip.Setup(p.tipDelayTime, p.tipDisplayTerm, p.delegateTipMessage);
    }

    private void ShowArtistPack(Params p)
    {
        DeliveredPicture.On(artistPackImage).Show(p.artistPackIconPath);
        (artistPackName.Value, artistPackDownload.Value) = (p.artistPackName ?? "", p.downloadSize ?? "");
        voiceIcon.SetActive(p.isOnVoice);
        signIcon.SetActive(p.isOnSign);
    }
}
