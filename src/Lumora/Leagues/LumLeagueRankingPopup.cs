namespace Lumora;

/// <summary>Shows the player's place in a week of the league of the day.</summary>
public sealed class LumLeagueRankingPopup : Popup<LumLeagueRankingPopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        public RankingItem.Params itemParams = new(new());
    }

    public RankingItem rankingItem = null!;

    /// <summary>For the first place, and for all others.</summary>
    public AnimationPlayer rankedTopEffect = null!;
    public SceneObject rays = null!;

    protected override void OnBuild()
    {
        base.OnBuild();
        rankingItem.Show(Given.itemParams);
        bool hasWon = Given.itemParams.Ranking.Rank == 0;
        rankedTopEffect.Object.SetActive(hasWon);
        rays.SetActive(!hasWon);
        if (!hasWon)
            return;
        SoundFx.Play(AssetControl.SOUND_WEEKLY_LEAGUE_TOP);
        rankedTopEffect.ForcePlay(rewind: true);
    }
}
