namespace Lumora;

/// <summary>Shows how a week of the weekly league has ended for the player's group. Who has won it cannot look away at once.</summary>
public sealed class LeagueRankingPopup : WeekEndPopup<LeagueRankingPopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        /// <summary>The class in that week.</summary>
        public LeagueWeeklyClass leagueClass;

        /// <summary>The best first.</summary>
        public IReadOnlyList<Ranking> ranking = [];
    }

    private const int Columns = 2, NoScore = 40103026;

    public LeagueClassView leagueClass = null!;
    public Text className = null!;
    public LeagueZones zones = null!;
    public RecyclingList list = null!;

    protected override void OnBuild()
    {
        base.OnBuild();
        int places = Given.ranking.Count, mine = Given.ranking.FirstOrDefault(static it => it.IsMe)?.Rank ?? -1;
        leagueClass.Index = (int)Given.leagueClass;
        className.Value = LeagueWeeklyRewardControl.GetClassName(Given.leagueClass);
        zones.Show(LeagueWeeklyInfoControl.Find(Given.leagueClass), places);
        // The second half stands beside the first.
        int lines = Math.Max((places + Columns - 1) / Columns, 1);
        list.Show(
        [
            .. from place in Given.ranking
               orderby place.Rank % lines
               let zone = RankingItem.Params.ZoneOf(place.Rank, Given.leagueClass, places)
               select new RankingItem.Params(place, zone) { NoRecord = LocaleControl.GetString(NoScore) },
        ]);
        list.JumpTo(Math.Max(mine, 0) % lines * Columns, place: 0.5f);
        RankingItem.MoveIn(list, isFromLast: true);
        Crown(hasWon: mine == 0);
    }
}
