namespace Lumora.Server;

/// <summary>
/// The weekly league of the player who calls. A week begins on Monday. One that was played goes on until its reward was
/// taken; when another one that was played ends before, the reward comes by mail. Weeks without a play are passed over.
/// </summary>
public sealed class WeeklyLeague(Call call)
{
    private const int Subject = 121202001, MostGifts = 1, MostHeadphones = 9999, MostRisen = 4;

    /// <summary>What has come of a week.</summary>
    private sealed record Outcome(LeagueWeeklyClass Class, LeagueWeeklyClass Next, LeagueScore[] Ranking, Goods? Reward);

    private LeagueState State => call.Player.League;

    /// <summary>The week that the player is told of.</summary>
    private LeagueState.WeekOfSongs Current
    {
        get
        {
            State.Class ??= State.LastClass = FirstClass;
            LeagueState.WeekOfSongs running = State.Running.At(call.Time.Week, End);
            running.Week = call.Time.Week;
            // The clock had been ahead: the week isn't over.
            if (State.Ended?.Week == running.Week)
                State.Ended = null;
            if (State.Settled == running.Week)
                State.Class = State.LastClass;
            return State.Ended ?? running;
        }
    }

    /// <summary>Those who play have it from the settings: the arena lies weeks away otherwise.</summary>
    private static LeagueWeeklyClass FirstClass =>
        Enum.TryParse(AppSettings.Text("leagueClass"), out LeagueWeeklyClass first) && Enum.IsDefined(first) ? first : LeagueWeeklyClass.CLASS_B1;

    /// <summary>The player was in a class in the last week and is in it now, and no reward waits that could change it.</summary>
    public bool StaysIn(LeagueWeeklyClass league) => Current.Week == call.Time.Week && State.LastClass == league && State.Class == league;

    /// <summary>Takes a play in, which counts for the week in which it began, unless the reward of that was taken.</summary>
    /// <returns>A headphone, when it has led past rivals.</returns>
    public RecentProvide[] Add(short song, int score, long startedAt)
    {
        LeagueState.WeekOfSongs week = Current;
        DateOnly begun = ServerTime.WeekOf(ServerTime.DayOf(startedAt));
        if (week.Week != begun)
            week = State.Ended is null && begun != State.Settled ? State.Ended = new() { Week = begun } : State.Running.Value;
        int before = FindAbove(week).Length;
        week.Add(song, score, call.Time.Now);
        week.Above = FindAbove(week);
        return GiveForPassing(before - week.Above.Length);
    }

    /// <summary>Rivals who have passed the player since the last look send a headphone, one each day.</summary>
    public GiveSendHeadphone[] TakeGifts()
    {
        LeagueState.WeekOfSongs week = Current;
        if (week.Above is not { } before)
            return [];
        LeagueState.GiftsOfDay today = State.Gifts.At(call.Time.Today);
        week.Above = FindAbove(week);
        GiveSendHeadphone[] gifts = [.. week.Above.Except(before).Take(MostGifts - today.Count).Select(static it => new GiveSendHeadphone { senderID = it })];
        today.Count += gifts.Length;
        call.Purse.Add(PaymentCategory.FREE_HEADPHONE, gifts.Length);
        return gifts;
    }

    /// <summary>Part of a play's rhythm points that players of this class have on top.</summary>
    public RecentProvide[] GiveBonus(int rhythmPoints)
    {
        double rate = call.World.Find<LeagueWeeklyInfoData>((int)(State.Class ?? FirstClass))!.scoreRate;
        return (int)Math.Round(rhythmPoints * rate) is > 0 and var bonus ? call.Grant("leagueBonus", new Goods(PaymentCategory.FREE_RHYTHM_POINT, bonus)) : [];
    }

    public LeagueWeeklyInfo Look()
    {
        LeagueState.WeekOfSongs week = Current;
        (State.Told, State.Jump) = (week.Week, null);
        return new()
        {
            leagueClass = State.Class!.Value,
            lastWeekAverage = AveragesOf(week.Week.AddDays(-7)),
            endAt = ServerTime.Start(week.Week.AddDays(7)),
            ranking = Array.ConvertAll(Rank(week), ToRow),
        };
    }

    /// <summary>How anybody stands in it: invented players in the week that the player is told of, others in their own.</summary>
    public UserLeagues.Weekly Find(long user)
    {
        DateOnly week = Current.Week;
        if (call.People.Find(user) is { } person)
        {
            (LeagueScore score, LeagueWeeklyClass league) = new Rivals(call, week).Find(person, State.Class!.Value);
            return Describe(score, league);
        }
        PlayerState other = call.Find(user);
        LeagueState.WeekOfSongs? played = other.League.Ended ?? (other.League.Running.Start == call.Time.Week ? other.League.Running.Value : null);
        LeagueScore reached = LeagueScore.Of(other.Me.ForOthers(), call.Time.Week, played?.ListPlays() ?? []);
        return Describe(reached, other.League.Class ?? FirstClass, other.Me.isArenaMember);

        static UserLeagues.Weekly Describe(LeagueScore score, LeagueWeeklyClass league, bool isArenaMember = false)
            => score.User.Name(new UserLeagues.Weekly { leagueClass = league, updatedAt = score.At, songs = score.Songs, isArenaMember = isArenaMember });
    }

    /// <summary>Gives the reward of the week that has ended, and begins the next one.</summary>
    /// <exception cref="Refusal">There is none.</exception>
    public LeagueWeeklyReward TakeReward()
    {
        DateOnly week = Current.Week;
        if (State.Ended is null)
            throw new Refusal(State.Told == week ? ResponseCode.LEAGUE_NOT_OVER
                : State.Settled == week.AddDays(-7) ? ResponseCode.LEAGUE_REWARD_TAKEN : ResponseCode.LEAGUE_NOT_PLAYED);
        Outcome outcome = Settle(State.Ended);
        LeagueWeeklyClass jumped = outcome.Next > outcome.Class && outcome.Next < LeagueWeeklyClass.CLASS_M3 ? outcome.Next + 1 : outcome.Next;
        State.Jump = jumped > outcome.Next ? jumped : null;
        // What others know the player by begins anew with the week, unless that was played already.
        if (State.Running.Value.Songs.Count == 0)
            call.Player.Me.leaderCard = null;
        return new()
        {
            leagueClass = outcome.Class,
            updateClass = outcome.Next,
            jumpedClass = jumped,
            reward = outcome.Reward is { } reward ? call.Grant("leagueReward", reward) : [],
            ranking = Array.ConvertAll(outcome.Ranking, ToResult),
        };
    }

    /// <summary>Rises by one more class for a ticket.</summary>
    /// <exception cref="Refusal">The player has none, or has not risen.</exception>
    public void Jump()
    {
        if (State.Jump is not { } higher || !call.Player.Things.AddTickets(PaymentCategory.JUMPUP_TICKET, code: 0, -1))
            throw new Refusal(ResponseCode.NOT_AVAILABLE_PRODUCT);
        (State.Class, State.Jump) = (higher, null);
    }

    private void End(LeagueState.WeekOfSongs over)
    {
        if (over.Songs.Count == 0)
            return;
        if (State.Ended is { } waiting && Settle(waiting).Reward is { } reward)
            new Letters(call).SendReward(Subject, reward);
        State.Ended = over;
    }

    private Outcome Settle(LeagueState.WeekOfSongs week)
    {
        LeagueWeeklyClass league = State.Class!.Value;
        LeagueWeeklyInfoData rules = call.World.Find<LeagueWeeklyInfoData>((int)league)!;
        LeagueScore[] ranking = Rank(week);
        int place = Array.FindIndex(ranking, it => it.User.objectID == call.Player.Id);
        LeagueWeeklyClass next = place < rules.promote ? Rise(league, ranking[place].Total, week.Week)
            : place >= ranking.Length - rules.degrade ? league - 1 : league;
        // One that was settled too early brings only what it had not.
        bool isPaid = State.Settled == week.Week && place >= State.LastRank;
        (State.Class, State.Ended, State.Settled) = (next, null, week.Week);
        (State.LastClass, State.LastTotal, State.LastRank) = (league, ranking[place].Total, place);
        // Other rivals from now on: those ahead have not passed the player.
        State.Running.Value.Above = null;
        long end = ServerTime.Start(week.Week.AddDays(7));
        Goods? reward = isPaid ? null : call.World.Rows<LeagueWeeklyRewardData>().FirstOrDefault(it => it.IsFor(league, place, end))?.reward;
        return new(league, next, ranking, reward);
    }

    /// <summary>One class up, and on past those who have less on average: whoever is too strong for a class would win it again without a rival.</summary>
    private LeagueWeeklyClass Rise(LeagueWeeklyClass league, int total, DateOnly week)
    {
        int[] averages = AveragesOf(week);
        int next = (int)league + 1, highest = Math.Min((int)league + MostRisen, averages.Length - 1);
        while (next < highest && total > averages[next + 1])
            next++;
        return (LeagueWeeklyClass)next;
    }

    /// <summary>Of each class in a week that is over. Those of the last one are asked for again and again.</summary>
    private int[] AveragesOf(DateOnly week)
    {
        if (State.AveragesOf != week)
            (State.AveragesOf, State.Averages) = (week, new Rivals(call, week).Averages());
        return State.Averages;
    }

    private LeagueScore[] Rank(LeagueState.WeekOfSongs week) => LeagueScore.Rank(
    [
        .. new Rivals(call, week.Week).Of(State.Class!.Value),
        LeagueScore.Of(call.Player.Me.ForOthers(), week.Week, week.ListPlays()),
    ]);

    /// <summary>Who has no score yet is above nobody.</summary>
    private long[] FindAbove(LeagueState.WeekOfSongs week) =>
        [.. Rank(week).TakeWhile(it => it.User.objectID != call.Player.Id && it.Total > 0).Select(static it => it.User.objectID)];

    /// <summary>One for all of them. The record tells of it also when nobody can hold more.</summary>
    private RecentProvide[] GiveForPassing(int rivals)
    {
        if (rivals <= 0)
            return [];
        if (call.Player.Me.headphone + call.Player.Me.freeHeadphone < MostHeadphones)
            call.Purse.Add(PaymentCategory.FREE_HEADPHONE, 1);
        return [new() { tag = "leagueGiftHeadPhone", item = PaymentCategory.FREE_HEADPHONE, quantity = 1 }];
    }

    private LeagueWeeklyInfo.Ranking ToRow(LeagueScore score) => score.User.Name(new LeagueWeeklyInfo.Ranking
    {
        updatedAt = score.At,
        songs = score.Songs,
        isArenaMember = score.User.objectID == call.Player.Id && call.Player.Me.isArenaMember,
    });

    private static LeagueWeeklyReward.Ranking ToResult(LeagueScore score) =>
        score.User.Name(new LeagueWeeklyReward.Ranking { updatedAt = score.At, totalScore = score.Total });
}
