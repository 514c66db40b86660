/*
 * Draws the league's tab from LumoraLeagueControl, keeping no data of its own. Show reads the
 * standing and the songs as they are at that moment and fetches nothing; Renew replaces both, and
 * a later Show makes the change visible.
 */
using System.Globalization;

namespace Lumora;

/// <summary>The tab of the league that plays another song each day: where the player stands, the songs of the week, and everybody.</summary>
public sealed class LumoraLeagueView : LeagueTab
{
    private const int NoScore = 40103332;

    public Text myRank = null!, percentile = null!, totalRankingScore = null!;

    /// <summary>A place for each day.</summary>
    public LeagueRecordView lumoraRecord = null!;

    /// <summary>The first place, which is always in sight.</summary>
    public LeagueFirstView topItem = null!;
    public RecyclingList list = null!;

    public override DateTime? EndTime => LeagueControl.RunningWeekEnd;

    public override void Show(bool isFirst)
    {
        // Without a standing the tab stays as it was, songs included.
        if (LumoraLeagueControl.Rank is not { } standing)
            return;
        // A lone player, or one with rank -1, gets dashes instead of a place and a percentage.
        bool hasPlace = standing is { IsLumoraLeague: true, Rank: >= 0 };
        myRank.Value = hasPlace ? $"{standing.Rank + 1:#,0}" : "-";
        percentile.Value = hasPlace ? string.Create(CultureInfo.InvariantCulture, $"{standing.Rate:F1}%") : "-";
        totalRankingScore.SetNumber((long)standing.TotalScore, "#,0");
        lumoraRecord.Show([.. LumoraLeagueControl.Music?.MusicInfoArray.Select(ToRecord) ?? []]);
        Goods? reward = LumoraLeagueRewardControl.FindDetailInfo(rank: 0, rate: 0)?.Rewards.FirstOrDefault();
        // The first place appears only once it has a score, so at a week's start nobody is put on
        // top with 0.
        topItem.Show(standing.Rank1st.Score > 0 ? new(standing.Rank1st) { Reward = reward } : null);
        string noScore = LocaleControl.GetString(NoScore);
        list.Show<RankingItem.Params>(
            [.. standing.RankingList.Select(it => new RankingItem.Params(it) { Rate = it.IsMe ? standing.Rate : 0, NoRecord = noScore })], isFirst);
        // On later calls the list is filled again but neither moved to the player nor animated.
        if (!isFirst)
            return;
        topItem.shine.ForcePlay(rewind: true);
        // SlotMe is -1 when the player is first and thus not in the list; it then starts at row 0.
        list.JumpTo(Math.Max(standing.SlotMe, 0), place: 0.5f);
        RankingItem.MoveIn(list);
    }

    /// <summary>
    /// One after the other: the songs are asked for once the standing has answered, even if that
    /// failed, and the flow ends with the songs' code alone.
    /// </summary>
    public override IOperation Renew() => Flow.Of<int>(static done => LumoraLeagueControl.GetRank(_ => LumoraLeagueControl.GetMusic(done)));

    public override IOperation OpenRewards() => LumLeagueRewardAssist.Open();

    private static RecordInfo ToRecord(LumoraLeagueMusic.MusicInfo day) => day.score > 0 ? new((short)day.music, (int)day.score) : RecordInfo.None;
}
