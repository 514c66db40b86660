namespace Lumora;

/// <summary>A song in the row.</summary>
public sealed class SelectMusicItemView : SelectMusicTile
{
    public enum EVENT
    {
        GiveUpChallenge,
        FavoriteON,
        FavoriteOFF,
        Anniversary,
        Info,
    }

    public sealed class Params
    {
        public required AlbumItemView.Params itemParams;

        /// <summary>Clearing it unlocks it for good.</summary>
        public bool isMission;

        /// <summary>The server asks for a score on it, within so many tries.</summary>
        public bool isChallenge;
        public int challengeCount, challengeScore;

        public bool isLocked;

        /// <summary>Which song is still to be cleared before it; empty for none.</summary>
        public string lockReason = "";

        /// <summary>Its anniversary, or the birthday of a singer.</summary>
        public bool isAnniversary;

        public bool isFavorite;

        /// <summary>How often the player has played it.</summary>
        public int playCount;

        /// <summary>There are pictures and movies to collect, or the player has all of them.</summary>
        public bool isContentsOn, isContentsAllCollect;

        public Action<EVENT, short>? callbackEvent;
    }

    public AlbumItemView[] album = [];

    /// <summary>Each in both looks.</summary>
    public SceneObject[] lockBase = [], missionBase = [], challengeBase = [], anniversary = [], favoriteOnObj = [];

    public Text lockReason = null!;
    public Text challengeScoreText = null!, challengeCount = null!;
    public SceneObject playedBase = null!;
    public Text playedCountText = null!;
    public SceneObject detailBtnMusicContent = null!, collectComplete = null!;

    /// <summary>The heart beats when it is given.</summary>
    public AnimationPlayer animHeart = null!;

    private Params? shown;

    public void Refresh(Params p)
    {
        shown = p;
        bool isChallenge = !p.isMission && p.isChallenge && p.challengeCount > 0;
        bool isLocked = !p.isMission && !isChallenge && (p.isLocked || p.lockReason.Length > 0);
        foreach (AlbumItemView it in album)
            it.Refresh(p.itemParams, isHideStars: p.isMission || isChallenge || isLocked);
        SetActive(missionBase, p.isMission);
        SetActive(challengeBase, isChallenge);
        SetActive(lockBase, isLocked);
        lockReason.Value = p.lockReason;
        SetActive(anniversary, p.isAnniversary);
        challengeScoreText.SetNumber(p.challengeScore, "#,0");
        challengeCount.SetNumber(p.challengeCount);
        playedBase.SetActive(p.playCount > 0 && !p.isMission && !isChallenge && !isLocked);
        playedCountText.SetNumber(p.playCount, "#,0");
        detailBtnMusicContent.SetActive(p.isContentsOn);
        collectComplete.SetActive(p.isContentsAllCollect);
        UpdateFavorite();
    }

    public void UpdateFavorite() => SetActive(favoriteOnObj, shown!.isFavorite);

    // Called by the layout.

    private void OnFavorite()
    {
        shown!.isFavorite = !shown.isFavorite;
        UpdateFavorite();
        if (shown.isFavorite)
            animHeart.ForcePlay(rewind: true);
        Tell(shown.isFavorite ? EVENT.FavoriteON : EVENT.FavoriteOFF);
    }

    private void OnGiveUpChallenge() => Tell(EVENT.GiveUpChallenge);

    private void OnAnniversary() => Tell(EVENT.Anniversary);

    private void OnInfo() => Tell(EVENT.Info);

    private void Tell(EVENT what) => shown!.callbackEvent?.Invoke(what, shown.itemParams.musicCode);

    private static void SetActive(SceneObject[] both, bool isActive)
    {
        foreach (SceneObject it in both)
            it.SetActive(isActive);
    }
}
