namespace Lumora;

/// <summary>Shows how a week in the arena has ended. Who has won it cannot look away at once.</summary>
public sealed class ArenaRankingPopup : Popup<ArenaRankingPopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        public ArenaRanking[] ranking = [];
    }

    public RecyclingList list = null!;

    /// <summary>For the first place, as long as its clip lasts.</summary>
    public AnimationPlayer rankedTopEffect = null!;

    protected override void OnBuild()
    {
        base.OnBuild();
        TitleString = ArenaControl.GetArenaName(LeagueWeeklyClass.CLASS_M3);
        int mine = Array.FindIndex(Given.ranking, static it => it.IsMe);
        list.Show<RankingItem.Params>([.. Given.ranking.Select(RankingItem.Params.OfArena)]);
        list.JumpTo(Math.Max(mine, 0), place: 0.5f);
        RankingItem.MoveIn(list);
        rankedTopEffect.Object.SetActive(mine == 0);
        if (mine != 0)
            return;
        SoundFx.Play(AssetControl.SOUND_WEEKLY_LEAGUE_TOP);
        BtnXVisible = false;
        rankedTopEffect.ForcePlay(rewind: true);
        LockWhile(rankedTopEffect, () => BtnXVisible = true);
    }
}
