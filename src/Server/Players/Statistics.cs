/*
 * Counts plays, records and days of attendance by week and month, and turns them into the list of
 * figures shown for a player. Stages.Record feeds in each play that counts, after it has set the
 * leader card and merged the records. Tell reads the stored counters of a real player, while for
 * an invented one Imagine rebuilds the same kind of state from the ranking plays, so both are
 * reported by the same code.
 */
namespace Lumora.Server;

/// <summary>Counts what players do in a week and a month, and tells it of anybody.</summary>
public sealed class Statistics(Call call)
{
    private StatisticsState State => call.Player.Statistics;

    /// <summary>The player is there today.</summary>
    public void AddDay() => State.Month.At(call.Time.Month).Days.Add(call.Time.Today.Day);

    /// <summary>Takes a play in, after its leader card.</summary>
    public void Add(short song, in PlayResult result, bool isRecord)
    {
        // Week and month are those of the completion, whereas Stages.Record files the record under
        // the month in which the song began.
        State.Week.At(call.Time.Week).Add(song, result.Score, call.Player.Me.leaderCard);
        State.Month.At(call.Time.Month).Add(isRecord, result.IsAllSuperPerfect);
    }

    /// <summary>One of each type.</summary>
    public StatisticsInfo[] Tell(long user)
    {
        StatisticsState state = call.People.Find(user) is { } person ? Imagine(person) : call.Find(user).Statistics;
        StatisticsState.OfWeek week = state.Week.At(call.Time.Week);
        StatisticsState.OfMonth month = state.Month.At(call.Time.Month);
        // On equal counts the lowest song code wins. Without plays this is the default pair 0, 0,
        // so hasPlayed keeps song 0 from being named.
        KeyValuePair<short, int> favorite = week.Plays.OrderByDescending(static it => it.Value).ThenBy(static it => it.Key).FirstOrDefault();
        bool hasPlayed = week.Plays.Count > 0;
        long weekEnd = ServerTime.Start(call.Time.Week.AddDays(7)), monthEnd = ServerTime.Start(call.Time.Month.AddMonths(1));
        return
        [
            Of(StatisticsInfoType.WeeklyBestScoreMusic, week.Score, weekEnd, hasPlayed ? $"{week.Song}" : ""),
            Of(StatisticsInfoType.WeeklyMostPlayMusic, favorite.Value, weekEnd, hasPlayed ? $"{favorite.Key}" : ""),
            Of(StatisticsInfoType.WeeklyLumora, week.Score, weekEnd, week.Card is { } card ? Write(card) : ""),
            Of(StatisticsInfoType.MonthlyAllSuperPerpectMusicCount, month.AllSuperPerfect, monthEnd),
            Of(StatisticsInfoType.MonthlyPlayCount, month.Plays, monthEnd),
            Of(StatisticsInfoType.MonthlyMyRecordCount, month.Records, monthEnd),
            Of(StatisticsInfoType.MonthlyAttendanceCount, month.Days.Count, monthEnd),
            Of(StatisticsInfoType.BestCardbook, state.BestBook, null),
        ];

        StatisticsInfo Of(StatisticsInfoType type, int value, long? end, string target = "") =>
            new() { type = (short)type, target = target, value = value, updatedAt = call.Time.Now, endAt = end };

        static string Write(LeaderCard card) => Json.Write(new Card { cardID = card.cardID, grade = card.grade, level = card.level });
    }

    /// <summary>What an invented player has done until now: the plays that stand in the rankings.</summary>
    private StatisticsState Imagine(Inhabitant person)
    {
        long now = call.Time.Now, monthBegin = ServerTime.Start(call.Time.Month), weekBegin = ServerTime.Start(call.Time.Week);
        StatisticsState state = new() { BestBook = person.Group };
        StatisticsState.OfWeek week = state.Week.At(call.Time.Week);
        StatisticsState.OfMonth month = state.Month.At(call.Time.Month);
        foreach (MusicData song in call.World.Rows<MusicData>().Where(static it => !it.isHidden))
        {
            int best = 0;
            // Oldest first, because whether a play is a record depends on those before it. Plays
            // still to come are left out.
            foreach ((int score, long at) in Weeks().Where(it => call.World.TakesPart(song, it))
                .SelectMany(it => person.PlaysOf(song.code, it)).Where(it => it.At <= now).OrderBy(static it => it.At))
            {
                // Tested before the month, since a week can begin in the month before: if the 1st
                // is a Thursday, Tuesday's play counts for the week only.
                if (at >= weekBegin)
                    week.Add(song.code, score, person.Cards[0]);
                if (at < monthBegin)
                    continue;
                month.Add(score > best, Inhabitant.IsFaultless(score));
                month.Days.Add(ServerTime.DayOf(at).Day);
                // Starts from 0 for each song and ignores earlier months: scores of 500, 400 and
                // 700 make two records.
                best = Math.Max(best, score);
            }
        }
        return state;

        IEnumerable<DateOnly> Weeks()
        {
            // Begins with the week that holds the 1st, even where its Monday lies in the month
            // before.
            for (DateOnly monday = ServerTime.WeekOf(call.Time.Month); monday <= call.Time.Week; monday = monday.AddDays(7))
                yield return monday;
        }
    }
}
