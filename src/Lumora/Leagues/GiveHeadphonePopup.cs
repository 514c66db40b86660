namespace Lumora;

/// <summary>Shows whom a play has led past: they get a headphone each, and the player as many.</summary>
public sealed class GiveHeadphonePopup : Popup<GiveHeadphonePopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        /// <summary>The group, the best first.</summary>
        public RankingItem.Params[] itemParams = [];
    }

    public RecyclingList list = null!;

    /// <param name="count">Rivals who were passed.</param>
    public static PopupAnswer Open(int count) => ViewControl.Ask("Custom/Popup_Give_Headphone", new Params
    {
        itemParams = ToRows(LeagueControl.RankingList, LeagueControl.MyRanking?.Rank ?? -1, count),
    });

    internal static RankingItem.Params[] ToRows(IEnumerable<Ranking> group, int mine, int count) =>
    [
        .. group.Select(it =>
            it.Rank == mine ? new RankingItem.Params(it, RankingItem.TYPE.Promote) { Reward = new(PaymentCategory.FREE_HEADPHONE, count), IsMine = true }
            : it.Rank > mine && it.Rank <= mine + count ? new(it, RankingItem.TYPE.Degrade) { Reward = new(PaymentCategory.FREE_HEADPHONE, 1) }
            : new(it, RankingItem.TYPE.None)),
    ];

    protected override void OnBuild()
    {
        base.OnBuild();
        list.Show(Given.itemParams);
        list.JumpTo(Math.Max(Array.FindIndex(Given.itemParams, static it => it.IsMine), 0), place: 0.5f);
        RankingItem.MoveIn(list);
    }
}
