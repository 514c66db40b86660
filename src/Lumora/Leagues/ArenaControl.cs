using System.Globalization;

namespace Lumora;

/// <summary>The arena, which the best players of the weekly league may enter, as the server told of it last.</summary>
public static partial class ArenaControl
{
    private const int ClassName = 43000001, Title = 43003012;

    /// <summary>So many seconds before midnight a free mic already counts for the next day, and the last one goes.</summary>
    private const double correctionSecond = 1;

    private static ArenaBasicInfo? basics;
    private static ArenaWeeklyInfo? week;

    /// <summary>When the plays of the running week end.</summary>
    public static DateTime EndTime => TimeOf(basics?.arenaEndAt);

    /// <summary>When the reward of the week that the player has entered can be taken.</summary>
    public static DateTime RewardEndTime => TimeOf(week?.arenaEndAt);

    /// <summary>The class of last week's weekly league; null until the server has told.</summary>
    public static LeagueWeeklyClass? LastLeagueWeeklyClass => (LeagueWeeklyClass?)basics?.lastLeagueClass;

    public static int LastLeagueWeeklyTotalScore => basics?.lastLeagueTotalScore ?? 0;

    /// <summary>The place in it, 1 for the first; 0 for none.</summary>
    public static int LastLeagueWeeklyRanking => Math.Max(basics?.lastLeagueRank ?? 1, 0);

    /// <summary>All who are known, the best first, with their places; there can be a gap after the first.</summary>
    public static IReadOnlyList<ArenaRanking> AllRankingList { get; private set; } = [];

    /// <summary>Who stands near the player.</summary>
    public static IEnumerable<ArenaRanking> RankingList => AllRankingList.Skip(1);

    public static ArenaRanking? RankingFirst => AllRankingList.FirstOrDefault();

    /// <summary>The player's own place.</summary>
    public static ArenaRanking? MyRanking { get; private set; }

    /// <summary>The player may enter this week.</summary>
    public static bool UseEnterArena => !UserControl.IsArenaEntered && basics?.isAvailableArena == true;

    /// <summary>The player is still in an arena whose plays have ended.</summary>
    public static bool IsUserArenaEnd => UserControl.IsArenaEntered
        && ((basics is not null && EndTime <= TimeControl.CurrentTime) || IsReward(TimeControl.CurrentTime));

    public static void Close()
    {
        (basics, week) = (null, null);
        (AllRankingList, MyRanking, lastMic) = ([], null, null);
    }

    public static bool IsReward(DateTime now) => week is not null && now >= RewardEndTime;

    /// <summary>The arena of a class; null for those that have none.</summary>
    public static ArenaWeeklyClass? GetArenaLeagueClass(LeagueWeeklyClass entryLeague) =>
        entryLeague == LeagueWeeklyClass.CLASS_M3 ? ArenaWeeklyClass.CLASS_M : null;

    public static string GetArenaName(LeagueWeeklyClass entryLeague) =>
        string.Format(CultureInfo.CurrentCulture, LocaleControl.GetString(Title), GetArenaClassName(GetArenaLeagueClass(entryLeague)));

    /// <summary>Whoever adds an arena is told that it needs a name.</summary>
    public static string GetArenaClassName(ArenaWeeklyClass? arena) =>
        arena == ArenaWeeklyClass.CLASS_M ? LocaleControl.GetString(ClassName) : "ERROR : 이름 로케일 추가 필요";

    /// <summary>What players of a class had on average in the last arena; null when nobody knows.</summary>
    public static long? GetArenaAverageScore(LeagueWeeklyClass league) => basics?.scoreList?.FirstOrDefault(it => it.grade == (int)league)?.score;

    /// <summary>Fetches what everybody may know, when there is something new.</summary>
    public static void GetArenaData(Action<int>? callback)
    {
        if (TimeControl.CurrentTime < TimeOf(basics?.scoreUpdateTime))
        {
            callback?.Invoke(GameControl.Succeeded);
            return;
        }
        Arena.getArenaData((call, answer) =>
        {
            basics = answer ?? basics;
            callback?.Invoke(call.code);
        });
    }

    /// <summary>Fetches where the player stands. After a failure all stays as it was.</summary>
    public static void GetRank(Action<int>? callback)
    {
        if (!UserControl.IsArenaEntered)
        {
            callback?.Invoke(GameControl.Succeeded);
            return;
        }
        Arena.getRank((call, answer) =>
        {
            if (answer is not null)
            {
                Open(answer);
                BroadcastTunnel<string, object[]>.Notify("com.vexmoor.account.user.league", null);
                BroadcastTunnel<string, object[]>.Notify("com.vexmoor.account.user.emblem", null);
            }
            callback?.Invoke(call.code);
        });
    }

    public static void Open(ArenaWeeklyInfo answer)
    {
        (week, lastMic) = (answer, answer.lastMicCharged);
        List<ArenaRanking> near = [.. answer.ranking.OfType<ArenaWeeklyInfo.Ranking>().Select(ToRanking)];
        near.Sort(ArenaRanking.Compare);
        AllRankingList = [ToRanking(answer.rankingTop1), .. near];
        // The server tells one place; the others follow from it.
        int mine = near.FindIndex(static it => it.IsMe);
        for (int i = 0; i < near.Count; i++)
            near[i].Rank = 1 + i + (mine < 0 ? 0 : Math.Max(answer.myRank - 1 - mine, 0));
        MyRanking = AllRankingList.FirstOrDefault(static it => it.IsMe);
        if (MyRanking is null)
            return;
        // The own place follows what the player changes; the card is that of the last play.
        Player me = UserControl.Me!;
        me.leaderCard = answer.ranking.Append(answer.rankingTop1).First(it => it?.objectID == me.objectID)!.leaderCard;
        MyRanking.UpdateUser(me);
    }

    private static DateTime TimeOf(long? time) => time?.MsToDateTime() ?? DateTime.MinValue;

    internal static ArenaRanking ToRanking(ArenaWeeklyInfo.Ranking row) => new(row)
    {
        RecordList = row.songs,
        Score = row.songs.Sum(static it => it.Score),
        UpdatedTimeMs = row.updatedAt,
        SortId = row.sortId,
    };
}
