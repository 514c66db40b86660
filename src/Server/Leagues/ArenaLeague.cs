namespace Lumora.Server;

/// <summary>
/// The arena of the player who calls: a week against the strongest, for whoever stays at the top of the weekly league. It
/// is open from Monday until an hour before the week ends. Who has entered belongs to it until the reward is taken.
/// </summary>
public sealed class ArenaLeague(Call call)
{
    private const int Opponents = 40, CountedSongs = 8, Podium = 3, Shown = 20, MicsOfDay = 1;
    private const int EntrySubject = 43003019;
    private const long Counting = ServerTime.Hour;

    private ArenaState State => call.Player.Arena;

    /// <summary>The week that the player has entered.</summary>
    private LeagueState.WeekOfSongs Entered
    {
        get
        {
            LeagueState.WeekOfSongs entered = State.Entered ?? throw new Refusal(ResponseCode.ARENA_IS_NOT_PROGRESS);
            // The clock had been far ahead: it is the arena of this week.
            if (entered.Week > call.Time.Week.AddDays(7))
                entered.Week = call.Time.Week;
            return entered;
        }
    }

    private bool IsOver => call.Time.Now >= PlayEnd(Entered.Week);

    public ArenaBasicInfo LookAround()
    {
        LeagueState league = call.Player.League;
        bool isTop = new WeeklyLeague(call).StaysIn(LeagueWeeklyClass.CLASS_M3);
        DateOnly week = call.Time.Week, next = week.AddDays(7);
        return new()
        {
            scoreList = [new((int)LeagueWeeklyClass.CLASS_M3, (long)StrongestOf(week.AddDays(-7)).Average(static it => it.Total))],
            // Whoever takes the reward of the weekly league, or rises, may enter after all.
            scoreUpdateTime = isTop ? ServerTime.Start(next) : null,
            // Last week's arena is no hindrance: its reward is taken before the next entry.
            isAvailableArena = isTop && State.Entered?.Week != week,
            arenaEndAt = PlayEnd(week),
            lastLeagueTotalScore = league.LastTotal,
            lastLeagueClass = (int)league.LastClass,
            lastLeagueRank = league.LastRank + 1,
        };
    }

    /// <exception cref="Refusal">The player may not, or cannot pay.</exception>
    public void Enter(short code)
    {
        if (call.World.Find<ArenaInfoData>(code) is not { } arena || !arena.IsOpenAt(call.Time.Now))
            throw new Refusal(ResponseCode.ARENA_IS_NOT_PROGRESS);
        long lastEntry = PlayEnd(call.Time.Week) - ArenaInfoData.LastEntryMinutes * ServerTime.Minute;
        if (State.Entered is not null || call.Time.Now > lastEntry || !new WeeklyLeague(call).StaysIn((LeagueWeeklyClass)arena.entryLeague))
            throw new Refusal(ResponseCode.ARENA_CLOSED);
        foreach (Goods fee in arena.fees)
            call.Charge(fee.Kind, fee.Quantity);
        State.Entered = new() { Week = call.Time.Week };
        call.Player.Me.isArenaMember = true;
        new Letters(call).SendReward(EntrySubject, arena.entryRewards);
    }

    public ArenaWeeklyInfo Look()
    {
        DateOnly week = Entered.Week;
        (LeagueScore[] all, int place) = Rank();
        return new()
        {
            arenaEndAt = ServerTime.Start(week.AddDays(7)),
            ranking = Array.ConvertAll(Near(all, place, after: 1), ToRow),
            rankingTop1 = ToRow(all[0]),
            myRank = place,
            lastMicCharged = State.Mics.Last(call.Time.Now),
            micChargeEndAt = PlayEnd(week),
        };
    }

    /// <summary>How anybody stands there; null for who has not entered.</summary>
    public ArenaWeeklyInfo.Ranking? Find(long user)
    {
        LeagueScore? score = call.People.Find(user) is not null
            ? StrongestOf(State.Entered?.Week ?? call.Time.Week).FirstOrDefault(it => it.User.objectID == user)
            : call.Find(user) is { Arena.Entered: { } entered } other ? LeagueScore.Of(other.Me.ForOthers(), entered.Week, entered.ListPlays(), CountedSongs)
            : null;
        return score is null ? null : ToRow(score);
    }

    /// <summary>Gives the reward of the week that has ended, and lets the player go.</summary>
    public ArenaLeagueReward TakeReward()
    {
        if (Entered.Week >= call.Time.Week)
            throw new Refusal(ResponseCode.ARENA_NOT_NOW);
        (LeagueScore[] all, int place) = Rank();
        // The weekly league has begun anew before, and forgotten it.
        all[place].User.leaderCard ??= State.Leader;
        Goods? reward = Entered.Songs.Count > 0 ? call.World.Rows<ArenaRewardData>().FirstOrDefault(it => it.Holds(place))?.reward : null;
        State.Entered = null;
        call.Player.Me.isArenaMember = false;
        return new()
        {
            myRank = place,
            reward = reward is null ? [] : call.Grant("arenaReward", reward),
            ranking = Array.ConvertAll(Near(all, place, after: Podium), ToResult),
            rankingTop3 = Array.ConvertAll(all[..Podium], ToResult),
        };
    }

    public DailyMic TakeMic()
    {
        if (State.Entered is null)
            throw new Refusal(ResponseCode.ARENA_NOT_ENTERED);
        if (IsOver)
            throw new Refusal(ResponseCode.ARENA_NOT_NOW);
        if (ServerTime.DayOf(State.Mics.Last(call.Time.Now)) >= call.Time.Today)
            throw new Refusal(ResponseCode.ARENA_MIC_TAKEN);
        Goods mics = new(PaymentCategory.FREE_MIC, MicsOfDay);
        new Grants(call).CheckRoom(mics);
        call.Purse.Add(mics.Kind, mics.Quantity);
        State.Mics.Add(call.Time.Now);
        return new(call.Player.Me.mic, call.Player.Me.freeMic, MicsOfDay);
    }

    /// <summary>Takes the price of a play.</summary>
    /// <exception cref="Refusal">There is no arena to play in.</exception>
    public void Admit()
    {
        if (IsOver)
            throw new Refusal(ResponseCode.ARENA_IS_NOT_PROGRESS);
        call.Charge(PaymentCategory.MIC, 1);
    }

    /// <summary>Takes a play in. It may end after the arena.</summary>
    public void Add(short song, int score, long startedAt)
    {
        if (State.Entered is not { } entered || entered.Week != ServerTime.WeekOf(ServerTime.DayOf(startedAt)))
            return;
        entered.Add(song, score, call.Time.Now);
        State.Leader = call.Player.Me.leaderCard;
    }

    private static long PlayEnd(DateOnly week) => ServerTime.Start(week.AddDays(7)) - Counting;

    private IEnumerable<LeagueScore> StrongestOf(DateOnly week) => new Rivals(call, week).Strongest(Opponents, CountedSongs, PlayEnd(week));

    private (LeagueScore[] All, int Place) Rank()
    {
        LeagueScore mine = LeagueScore.Of(call.Player.Me.ForOthers(), Entered.Week, Entered.ListPlays(), CountedSongs);
        LeagueScore[] all = LeagueScore.RankArena([.. StrongestOf(Entered.Week), mine]);
        return (all, Array.FindIndex(all, it => it.User.objectID == call.Player.Id));
    }

    /// <summary>The places round that of the player.</summary>
    /// <param name="all">The best first.</param>
    /// <param name="place">The player's.</param>
    /// <param name="after">So many of the best are told apart.</param>
    private static LeagueScore[] Near(LeagueScore[] all, int place, int after)
    {
        int first = Math.Clamp(place - (Shown / 2), after, all.Length - Shown);
        return all[first..(first + Shown)];
    }

    private static ArenaWeeklyInfo.Ranking ToRow(LeagueScore score)
        => score.User.Name(new ArenaWeeklyInfo.Ranking { updatedAt = score.At, songs = score.Songs, sortId = score.User.objectID });

    private static ArenaLeagueReward.Ranking ToResult(LeagueScore score)
        => score.User.Name(new ArenaLeagueReward.Ranking { updatedAt = score.At, totalScore = score.Total, sortId = score.User.objectID });
}
