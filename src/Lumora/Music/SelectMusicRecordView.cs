namespace Lumora;

/// <summary>The best score of the selected song: the world's or the player's own.</summary>
public sealed class SelectMusicRecordView : View
{
    public sealed class Params
    {
        public WWWFile.DownloadPath? profilePath;

        /// <summary>Whose it is; null for nobody.</summary>
        public NickName.Params? nickname;

        /// <summary>0 for none.</summary>
        public int score;
    }

    public Profile profile = null!;
    public NickName nickname = null!;
    public RollingNumber score = null!;

    /// <summary>Stands in place of a score.</summary>
    public SceneObject noRecord = null!;

    public SceneObject loading = null!;

    /// <summary>Room for the name beside a score.</summary>
    public float nameWidth = 150;

    /// <summary>The score is on its way.</summary>
    public void ShowLoading()
    {
        loading.SetActive(true);
        score.Object.SetActive(false);
        noRecord.SetActive(false);
    }

    public void Refresh(Params p)
    {
        loading.SetActive(false);
        profile.UpdateFace(p.profilePath);
        nickname.SetNickName(p.nickname ?? new("-"), checkFontSize: true, nameWidth);
        score.Object.SetActive(p.score > 0);
        score.Value = p.score;
        noRecord.SetActive(p.score <= 0);
    }
}
