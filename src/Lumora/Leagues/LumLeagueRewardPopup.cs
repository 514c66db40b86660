namespace Lumora;

/// <summary>What the places of a week bring in the league of the day.</summary>
public sealed class LumLeagueRewardPopup : Popup
{
    public RecyclingList list = null!;

    protected override void OnBuild()
    {
        base.OnBuild();
        LumoraLeagueRewardControl.Data? mine = LumoraLeagueControl.Rank is { } standing
            ? LumoraLeagueRewardControl.FindDetailInfo((int)standing.Rank, standing.Rate) : null;
        list.Show<RewardItems.Params>([.. LumoraLeagueRewardControl.Ordered.Select(row => RewardItems.Params.Of(row, row == mine))]);
    }
}
