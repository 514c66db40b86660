namespace Lumora;

/// <summary>Shows how a week in the arena has ended. Who has won it cannot look away at once.</summary>
public sealed class ArenaRankingPopup : WeekEndPopup<ArenaRankingPopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        public ArenaRanking[] ranking = [];
    }

    public RecyclingList list = null!;

    protected override void OnBuild()
    {
        base.OnBuild();
        TitleString = ArenaControl.GetArenaName(LeagueWeeklyClass.CLASS_M3);
        int mine = Array.FindIndex(Given.ranking, static it => it.IsMe);
        list.Show<RankingItem.Params>([.. Given.ranking.Select(RankingItem.Params.OfArena)]);
        list.JumpTo(Math.Max(mine, 0), place: 0.5f);
        RankingItem.MoveIn(list);
        Crown(hasWon: mine == 0);
    }
}
