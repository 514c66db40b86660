namespace Lumora;

/// <summary>The tab of the league that plays another song each day.</summary>
public sealed class LumoraLeagueView : LeagueTab
{
    public override DateTime? EndTime => LeagueControl.RunningWeekEnd;

    public override void Show(bool isFirst) { }

    public override IOperation OpenRewards() => LumLeagueRewardAssist.Open();
}
