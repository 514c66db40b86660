namespace Lumora;

/// <summary>The weekly league: the week that the server told of last, and who plays in the player's group.</summary>
public static partial class LeagueControl
{
    private const int DaysOfWeek = 7;

    private static LeagueWeeklyInfo? info;

    /// <summary>Players in a group.</summary>
    public static int MaxCount { get; set; } = 20;

    /// <summary>So many rise whatever their scores are.</summary>
    public static short ForcedPromote { get; set; } = 5;

    /// <summary>A group is known.</summary>
    public static bool IsOpened => info is not null;

    /// <summary>The class in which the player is.</summary>
    public static LeagueWeeklyClass LeagueClass => info?.leagueClass ?? LeagueWeeklyClass.CLASS_B1;

    public static string ClassName => LeagueWeeklyRewardControl.GetClassName(LeagueClass);

    /// <summary>When the week of the group is over. It lies in the past while the reward of that week waits.</summary>
    public static DateTime EndTime => info?.endAt.MsToDateTime() ?? DateTime.MinValue;

    /// <summary>When the running week of all leagues is over, whatever the player still has to claim: Monday begins.</summary>
    public static DateTime RunningWeekEnd => TimeControl.CurrentTime.Date.AddDays(DaysOfWeek - (((int)TimeControl.CurrentTime.DayOfWeek + 6) % DaysOfWeek));

    /// <summary>The group, the best first.</summary>
    public static IReadOnlyList<Ranking> RankingList { get; private set; } = [];

    /// <summary>The player's own place; null when the server left it out.</summary>
    public static Ranking? MyRanking { get; private set; }

    /// <summary>The week is over, and its reward waits.</summary>
    public static bool IsReward(DateTime now) => IsOpened && now >= EndTime;

    /// <summary>What players of a class had in the week before; 0 when nobody knows.</summary>
    public static int GetLastLeagueAverage(LeagueWeeklyClass league) => info?.lastWeekAverage.ElementAtOrDefault((int)league) ?? 0;

    /// <summary>Null for a place that the group does not have.</summary>
    public static Ranking? Find(int place) => RankingList.ElementAtOrDefault(place);

    /// <summary>Null for somebody who is not in the group.</summary>
    public static Ranking? GetRanking(long objectID) => objectID == -1 ? null : RankingList.FirstOrDefault(it => it.ObjectID == objectID);

    /// <summary>Fetches where the player stands. After a failure all stays as it was.</summary>
    public static void GetRank(Action<int>? callback) => LeagueWeekly.getRank((call, answer) =>
    {
        if (answer is not null)
        {
            Open(answer);
            Announce("com.vexmoor.account.user.league");
            Announce("com.vexmoor.account.user.emblem");
            if (MyRanking is { } mine)
                Announce("com.vexmoor.leaguerank.refresh", mine.Rank);
        }
        callback?.Invoke(call.code);

        static void Announce(string what, params object[] told) => BroadcastTunnel<string, object[]>.Notify(what, told);
    });

    public static void Open(LeagueWeeklyInfo week)
    {
        info = week;
        RankingList = Rank(week.ranking.Select(ToRanking));
        MyRanking = RankingList.FirstOrDefault(static it => it.IsMe);
        if (MyRanking is not null)
            ShowLive(MyRanking);
    }

    public static void Close()
    {
        info = null;
        (RankingList, MyRanking) = ([], null);
    }

    /// <summary>Gives everybody a place, the best first. Whoever finds none in the group is left out, but for the player.</summary>
    internal static IReadOnlyList<Ranking> Rank(IEnumerable<Ranking> group)
    {
        List<Ranking> all = [.. group];
        all.Sort(Ranking.Compare);
        for (int i = 0; i < all.Count; i++)
            all[i].Rank = i;
        return NpcControl.Fill(all.FindAll(static it => it.Rank < MaxCount || it.IsMe), MaxCount);
    }

    /// <summary>The own place follows what the player changes, but keeps the card by which the server ranked it.</summary>
    private static void ShowLive(Ranking mine)
    {
        Player me = UserControl.Me!;
        if (ProfileControl.Find(mine.ProfileCode)?.GroupCode == InventoryControl.NotAvailableGroupCode && ProfileControl.FirstData is { } picture)
        {
            UserControl.ChangeProfileImage(picture, null);
            me.profileCode = picture.Code;
        }
        me.leaderCard = Array.Find(info!.ranking, static it => it.objectID == UserControl.ObjectID)?.leaderCard;
        mine.UpdateUser(me);
    }

    internal static Ranking ToRanking(LeagueWeeklyInfo.Ranking row) => new(row)
    {
        RecordList = row.songs,
        Score = row.songs.Sum(static it => it.Score),
        UpdatedTimeMs = row.updatedAt,
        IsArena = row.isArenaMember,
    };
}
