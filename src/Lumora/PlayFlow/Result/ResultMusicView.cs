namespace Lumora;

/// <summary>The song that was played, and its stars.</summary>
public sealed class ResultMusicView : View
{
    public LoadingMusicTop song = null!;

    /// <summary>Each lets its star pop in.</summary>
    public AnimationPlayer[] stars = [];

    /// <summary>The light round the stars, by difficulty; the last one is for nothing but super perfects.</summary>
    public Image[] rims = [];
    public Color[] rimColors = [];

    /// <summary>Stands in place of the stars.</summary>
    public SceneObject rehearsalMode = null!;
    public SceneObject allSuperPerfectFx = null!;

    /// <summary>Takes the stars away when there are none to earn.</summary>
    public SceneObject starAniBase = null!;

    public bool IsPlaying => Array.Exists(stars, static star => star.IsPlaying);

    public void Refresh(MusicControl.Data music, Difficult difficult, bool isAllSuperPerfect, bool isRehearsal)
    {
        song.Show(music, difficult);
        foreach (Image rim in rims)
            rim.Color = isAllSuperPerfect ? rimColors[^1] : rimColors[(int)difficult];
        rehearsalMode.SetActive(isRehearsal);
        starAniBase.SetActive(!isRehearsal);
        allSuperPerfectFx.SetActive(isAllSuperPerfect);
    }

    /// <param name="star">From 0 on.</param>
    /// <param name="isSkipping">It is there at once.</param>
    public void ShowStar(int star, bool isSkipping) => stars[star].ForcePlay(isSkipping ? stars[star].DefaultClip!.Length : 0);
}
