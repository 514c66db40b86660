namespace Lumora.Server;

/// <summary>
/// The league that plays another song each day, for the player who calls. All begin the week with the same songs. The
/// reward of a week waits until it is taken; when another week that was played ends before, it comes by mail.
/// </summary>
public sealed class LumoraLeague(Call call)
{
    public const int Days = 7;

    /// <summary>So many notes of a play bring a coin.</summary>
    public const int Coins = 10;
    private const int Subject = 21700048;

    private readonly LumoraLeagueRules rules = new((code, index) => call.World.Find<CommonData>((int)code)?.Values[index] ?? 0);

    /// <summary>0 for Monday.</summary>
    public int Today => call.Time.Today.DayNumber - call.Time.Week.DayNumber;

    public LumoraLeagueMusic.MusicInfo[] Songs => Week.Days;

    private LumoraState State => call.Player.Lumora;

    /// <summary>The running one, after what has ended was put aside.</summary>
    private LumoraState.WeekOfSongs Week
    {
        get
        {
            LumoraState.WeekOfSongs week = State.Running.At(call.Time.Week, End);
            // The clock had been ahead: the week isn't over, though its reward may be taken.
            if (State.Ended?.Week == call.Time.Week)
                (week.IsSettled, State.Ended) = (State.Ended.IsSettled, null);
            if (week.Days.Length > 0)
            {
                // A song may have been taken out since the week began.
                foreach (LumoraLeagueMusic.MusicInfo day in week.Days[Today..].Where(it => call.World.FindSong(it.music) is null))
                    day.music = Another(week, day);
                return week;
            }
            short[] songs = [.. call.World.OpenSongs.Where(it => call.World.TakesPart(it, call.Time.Week)).Select(static it => it.code)];
            new Random(call.Time.Week.DayNumber).Shuffle(songs);
            week.Week = call.Time.Week;
            week.Days = [.. Enumerable.Range(0, Days).Select(day => new LumoraLeagueMusic.MusicInfo { music = songs[day % songs.Length] })];
            return week;
        }
    }

    private bool HasReward => State.Ended is { IsSettled: false } over && over.Sum() > 0;

    public LumoraLeagueRank Look()
    {
        LumoraRanking ranking = new(call, Week.Week, rules);
        return new() { rank = ranking.Mine.rank, totalScore = ranking.Mine.totalScore, rate = ranking.Rate, isReceived = HasReward, rankList = ranking.All };
    }

    /// <summary>Puts another song in the place of today's.</summary>
    public LumoraLeagueMusic.MusicInfo ChangeSong()
    {
        LumoraLeagueMusic.MusicInfo today = Songs[Today];
        int song = Another(Week, today);
        Charge(rules.ChangeFee(today.changeCount));
        today.changeCount++;
        today.music = song;
        return today;
    }

    /// <summary>Takes the price of a play of today's song.</summary>
    /// <returns>The song.</returns>
    public short Admit()
    {
        LumoraLeagueMusic.MusicInfo today = Songs[Today];
        Charge(rules.PlayFee(today.count));
        today.count++;
        return (short)today.music;
    }

    /// <summary>Takes a play in. It counts for the day on which it began, unless the reward of that week was taken.</summary>
    public void Add(int score, long startedAt)
    {
        LumoraState.WeekOfSongs week = Week;
        DateOnly day = call.Time.Today, begun = ServerTime.DayOf(startedAt);
        if (State.Find(ServerTime.WeekOf(begun)) is { IsSettled: false } open)
            (week, day) = (open, begun);
        LumoraLeagueMusic.MusicInfo song = week.Days[day.DayNumber - week.Week.DayNumber];
        song.score = Math.Max(song.score, score);
        week.Leader = call.Player.Me.leaderCard;
    }

    /// <exception cref="Refusal">None waits.</exception>
    public LumoraLeagueReward TakeReward()
    {
        _ = Week;
        if (!HasReward)
            throw new Refusal(State.Ended is { IsSettled: true } ? ResponseCode.LEAGUE_REWARD_TAKEN : ResponseCode.LEAGUE_NOT_PLAYED);
        (LumoraRanking ranking, Goods[] reward) = Settle(State.Ended!);
        return new()
        {
            turn = State.Ended!.Week.DayNumber / Days,
            rank = ranking.Mine.rank,
            score = (long)ranking.Mine.totalScore,
            rate = ranking.Rate,
            leaderCard = State.Ended.Leader,
            reward = call.Grant("leagueReward", reward),
        };
    }

    private void End(LumoraState.WeekOfSongs over)
    {
        // A play that has begun can still bring a score.
        if (over.Days.All(static it => it.count == 0))
            return;
        if (HasReward)
            new Letters(call).SendReward(Subject, Settle(State.Ended!).Reward);
        State.Ended = over;
    }

    private (LumoraRanking Ranking, Goods[] Reward) Settle(LumoraState.WeekOfSongs week)
    {
        LumoraRanking ranking = new(call, week.Week, rules);
        week.IsSettled = true;
        return (ranking, call.World.Rows<VexaStageRewardData>().First(it => it.Holds((int)ranking.Mine.rank, ranking.Rate)).rewards);
    }

    private void Charge(Goods fee) => call.Charge(fee.Kind, fee.Quantity);

    /// <summary>A song for a day in place of its own: one that no other day has, if there is any.</summary>
    private short Another(LumoraState.WeekOfSongs week, LumoraLeagueMusic.MusicInfo day)
    {
        short[] others = [.. call.World.OpenSongs.Select(static it => it.code).Where(song => song != day.music)];
        short[] rest = [.. others.Where(song => !Array.Exists(week.Days, it => it.music == song))];
        return others.Length > 0 ? call.Dice.Pick(rest.Length > 0 ? rest : others) : throw new Refusal(ResponseCode.BAD_REQUEST, "There is no other song");
    }
}
