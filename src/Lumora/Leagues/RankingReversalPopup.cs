using System.Globalization;

namespace Lumora;

/// <summary>Tells the player that a play has led past somebody.</summary>
public sealed class RankingReversalPopup : Popup<RankingReversalPopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        /// <summary>The player, and who was passed last.</summary>
        public RankingItem.Params? highItemParams, lowItemParams;

        /// <summary>How many were passed.</summary>
        public string detail = "";
    }

    private const int ArenaTitle = 43003044, Passed = 43003045;

    public RankingItem highItem = null!, lowItem = null!;
    public Text detail = null!;
    public AnimationPlayer anim = null!;

    /// <summary>Tells of a song of the arena. Null when the player has passed nobody who has a score.</summary>
    /// <param name="before">The player's place before it.</param>
    public static IOperation? OpenArena(ArenaRanking? before)
    {
        if (before is null || ArenaControl.MyRanking is not { } mine || mine.Rank >= before.Rank
            || ArenaControl.AllRankingList.FirstOrDefault(it => it.Rank > mine.Rank) is not { Place: > 0 } passed)
            return null;
        return ViewControl.Ask("Custom/Popup_Arena_Ranking_Reversal", new Params
        {
            title = string.Format(CultureInfo.CurrentCulture, LocaleControl.GetString(ArenaTitle), ArenaControl.GetArenaName(LeagueWeeklyClass.CLASS_M3)),
            highItemParams = RankingItem.Params.OfArena(mine),
            lowItemParams = RankingItem.Params.OfArena(passed),
            detail = TellPassed(before.Rank - mine.Rank),
        });
    }

    /// <summary>Tells of a song of the weekly league. Null when the player has passed nobody who has a score.</summary>
    /// <param name="before">The player's place before it.</param>
    public static IOperation? OpenWeek(Ranking? before)
    {
        if (before is null || LeagueControl.MyRanking is not { } mine || mine.Rank >= before.Rank
            || LeagueControl.Find(mine.Rank + 1) is not { Place: > 0 } passed)
            return null;
        int places = LeagueControl.RankingList.Count;
        return ViewControl.Ask("Custom/Popup_League_Ranking_Reversal", new Params
        {
            highItemParams = RankingItem.Params.OfWeek(mine, LeagueControl.LeagueClass, places),
            lowItemParams = RankingItem.Params.OfWeek(passed, LeagueControl.LeagueClass, places),
            detail = TellPassed(LeagueControl.RankingList.Count(it => it.Place > mine.Place && it.Rank <= before.Rank)),
        });
    }

    protected override void OnBuild()
    {
        base.OnBuild();
        // An arrow of its zone would seem to tell of the place that was just won.
        if (Given.highItemParams is { } high)
            highItem.Show(high with { Zone = null });
        if (Given.lowItemParams is { } low)
            lowItem.Show(low with { Zone = null });
        detail.Value = Given.detail;
        SoundFx.Play(AssetControl.SOUND_OVERTAKE);
        anim.ForcePlay(rewind: true);
        LockWhile(anim);
    }

    private static string TellPassed(int players) => string.Format(CultureInfo.CurrentCulture, LocaleControl.GetString(Passed), players);
}
