/*
 * Shows one folder tile by copying a Param into two parallel sets of widgets, one set for each
 * look of the tile. Refresh must run first, because it stores the Param that UpdateFavorite and
 * OnFavorite work on. A press on the heart flips the flag in that same Param, redraws the hearts
 * and then tells the owner through callbackEvent.
 */
namespace Lumora;

/// <summary>A folder in the row: the songs of a group, or those that are still locked.</summary>
public sealed class SelectMusicFoldingView : SelectMusicTile
{
    public enum EVENT
    {
        FavoriteON,
        FavoriteOFF,
    }

    public sealed class Param
    {
        /// <summary>Null for the locked folder, which belongs to no group.</summary>
        public WWWFile.DownloadPath? emblemPath;
        public string? emblem;
        public string groupName = "", starCount = "";
        public int playListCount, allSuperPerfectStarCount, groupCode;

        /// <summary>How often the player has played songs of the group.</summary>
        public int playCount;
        public bool isOpened, isLocked, isFavorite;
        public Action<EVENT, int>? callbackEvent;
    }

    // Each in both looks.
    public Emblem[] emblem = [];
    public EmblemGlow[] glow = [];
    public Text[] groupName = [], playListCount = [], starCount = [];

    /// <summary>In place of the emblem.</summary>
    public SceneObject[] lockBase = [];

    public SceneObject[] starBase = [];

    /// <summary>Seen while its songs follow it.</summary>
    public SceneObject[] openBase = [], closeBase = [];

    public SceneObject[] favoriteObjs = [];

    public SceneObject favoriteButton = null!;

    public SceneObject playedBase = null!, allSuperPerfectBase = null!;
    public Text playCount = null!;
    public Text allSuperPerfectCount = null!;
    public AnimationPlayer animHeart = null!;

    /// <summary>
    /// Null until the first Refresh. It is the caller's own object and not a copy, so a press on
    /// the heart changes the flag the caller sees too.
    /// </summary>
    private Param? shown;

    public void Refresh(Param p)
    {
        shown = p;
        // One index serves all the arrays, so each of them needs an entry for every look.
        for (int i = 0; i < looks.Length; i++)
        {
            emblem[i].Object.SetActive(!p.isLocked);
            lockBase[i].SetActive(p.isLocked);
            // A locked folder has no emblem path, so its emblem is only hidden and not loaded.
            if (!p.isLocked)
                emblem[i].UpdateEmblem(p.emblemPath);
            glow[i].Object.SetActive(!p.isLocked);
            glow[i].Show(p.emblem);
            groupName[i].Value = p.groupName;
            playListCount[i].SetNumber(p.playListCount);
            starCount[i].Value = p.starCount;
            starBase[i].SetActive(!p.isLocked);
            starCount[i].Object.SetActive(!p.isLocked);
            openBase[i].SetActive(p.isOpened);
            closeBase[i].SetActive(!p.isOpened);
        }
        favoriteButton.SetActive(!p.isLocked);
        playedBase.SetActive(p.playCount > 0);
        playCount.SetNumber(p.playCount, "#,0");
        allSuperPerfectBase.SetActive(p.allSuperPerfectStarCount > 0);
        allSuperPerfectCount.SetNumber(p.allSuperPerfectStarCount);
        // Runs last in Refresh but depends only on shown, which is why OnFavorite can call it
        // alone without redrawing the tile.
        UpdateFavorite();
    }

    public void UpdateFavorite()
    {
        foreach (SceneObject it in favoriteObjs)
            it.SetActive(shown!.isFavorite);
    }

    /// <summary>Called by the layout.</summary>
    private void OnFavorite()
    {
        // The flag flips before anything else, so the hearts, the animation and the event all go
        // by the new state: a folder that was no favorite sends FavoriteON.
        shown!.isFavorite = !shown.isFavorite;
        UpdateFavorite();
        if (shown.isFavorite)
            animHeart.ForcePlay(rewind: true);
        shown.callbackEvent?.Invoke(shown.isFavorite ? EVENT.FavoriteON : EVENT.FavoriteOFF, shown.groupCode);
    }
}
