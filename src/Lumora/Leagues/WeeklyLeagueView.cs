namespace Lumora;

/// <summary>The tab of the weekly league: the player's class and songs, and the group.</summary>
public sealed class WeeklyLeagueView : LeagueTab
{
    public RecyclingList list = null!;

    public override DateTime? EndTime => LeagueControl.EndTime;

    public override void Show(bool isFirst)
    {
        list.Show([.. LeagueControl.RankingList.Select(static it => RankingItem.Params.OfWeek(it, LeagueControl.LeagueClass, LeagueControl.RankingList.Count))], isFirst);
    }

    /// <summary>A week that was not played is followed by the next one at once; the end of another is told in the lobby.</summary>
    public override IOperation Renew() => Flow.Of<int>(LeagueControl.GetRank);

    public override IOperation OpenRewards() => Flow.Of<bool>(static done => ViewControl.OpenLocalePopup(PopupCodes.NOT_OPEN_YET, done));
}
