namespace Lumora.Server;

/// <summary>
/// Begins and ends plays in all leagues. A player is on one stage at a time; it is completed once, and only as what it was
/// begun as.
/// </summary>
public sealed class Stages(Call call)
{
    /// <summary>The tag of what a play is worth.</summary>
    public const string Reward = "clearReward";

    private const int Lanes = 13;

    private StageState Stage => call.Player.Stage;

    /// <summary>The song of the stage.</summary>
    public MusicData Music => Song(Stage.Music);

    /// <summary>For which records count, such as "202612".</summary>
    public string Month => MonthAt(call.Time.Now);

    /// <summary>The cards that helped.</summary>
    public LeaderCard[] Deck
    {
        get
        {
            int group = Music.group;
            HashSet<int> cards = [.. call.World.Rows<CardData>().Where(it => it.group == group).Select(static it => it.code32)];
            return [.. call.Player.Cards.Owned.Where(it => it.isEquip && cards.Contains(it.cardID)).Select(ToLeader)];
        }
    }

    /// <summary>Begins a stage. One that is still open has been left, and never counts.</summary>
    public StageStartResponse Open(StageKind kind, short music, Difficult difficult)
    {
        Song(music);
        (Stage.Kind, Stage.Music, Stage.Difficult, Stage.StartedAt) = (kind, music, difficult, call.Time.Now);
        (Stage.IsOpen, Stage.IsBonusDue, Stage.IsRewardedTwice, Stage.Answer) = (true, false, false, null);
        DateOnly today = call.Time.Today;
        return new() { musicID = ++Stage.ID, yearMonth = (today.Year * 100) + today.Month, startedAt = call.Time.Now };
    }

    /// <summary>What a completion was answered that comes again, because the game did not hear it; null for a new one.</summary>
    public StageCompleteResponse? FindAnswer(StageKind kind, int stage) => stage == Stage.ID && kind == Stage.Kind ? Stage.Answer : null;

    /// <exception cref="Refusal">It is not open, or was begun as another.</exception>
    public void Close(StageKind kind, int stage)
    {
        if (!Stage.IsOpen || stage != Stage.ID || kind != Stage.Kind)
            throw new Refusal(ResponseCode.BAD_REQUEST, $"Stage {stage} is not open as {kind}");
        Stage.IsOpen = false;
    }

    /// <summary>The same for a play that counts.</summary>
    /// <returns>The stars that it has earned.</returns>
    /// <exception cref="Refusal">The chart cannot have been played so, either.</exception>
    public int Close(StageKind kind, int stage, in PlayResult result)
    {
        Close(kind, stage);
        int notes = CountNotes(Music, Stage.Difficult);
        if (!result.Fits(notes))
            throw new Refusal(ResponseCode.BAD_REQUEST, $"The chart has only {notes} notes");
        return Music.StarsFor(result.Miss, notes);
    }

    /// <summary>Takes the play into what is known of the player.</summary>
    /// <param name="result">What was reached.</param>
    /// <param name="stars">What it has earned.</param>
    /// <param name="leader">The number of the card that led it.</param>
    public void Record(in PlayResult result, int stars, long leader)
    {
        SetLeader(leader);
        // A song belongs to the month and the season in which it began.
        int season = SeasonAt(Stage.StartedAt);
        string month = MonthAt(Stage.StartedAt);
        ScoreGrade? grade = stars > 0 ? (ScoreGrade)((int)Stage.Difficult * 3 + stars - 1) : null;
        call.Player.Records.Turn(Month, season);
        bool isBest = call.Player.Records.Add(Stage.Music, month,
            new(result.Score, grade, result.IsAllSuperPerfect, call.Time.Now, season, IsOfMonth: month == Month), Deck);
        new Statistics(call).Add(Stage.Music, result, isBest);
    }

    /// <summary>The card by which others know the player from now on.</summary>
    /// <param name="card">The number of one that the player owns; with any other it stays the one before.</param>
    public void SetLeader(long card)
    {
        if (call.Player.Cards.Owned.Find(it => it.objectID == card) is { } leader)
            call.Player.Me.leaderCard = ToLeader(leader);
    }

    /// <summary>What the play is worth, by its most frequent judgement, and what the player's class has on top.</summary>
    public RecentProvide[] GiveRhythmPoints(in PlayResult result)
    {
        GameConfig judgement = result.SuperPerfect >= Math.Max(result.Perfect, result.Good) ? GameConfig.JUDGEMENT_SCORE_SPERFECT
            : result.Perfect >= result.Good ? GameConfig.JUDGEMENT_SCORE_PERFECT
            : GameConfig.JUDGEMENT_SCORE_GOOD;
        GameConfig difficulty = GameConfig.RP_BONUS_EASY + (int)Stage.Difficult;
        double half = call.World.Factor(judgement) * call.World.Value(difficulty)
            + ((double)result.Score / call.World.Value(GameConfig.RP_BONUS_REVISION)) + call.World.Value(GameConfig.RP_BONUS);
        int points = (int)Math.Round(2 * half);
        return [.. call.Grant(Reward, new Goods(PaymentCategory.FREE_RHYTHM_POINT, points)), .. new WeeklyLeague(call).GiveBonus(points)];
    }

    /// <summary>Counts the items of the festival that the play has brought.</summary>
    /// <returns>All that the player has.</returns>
    public int Collect(int items) => new Festival(call).Collect(items, Stage.Difficult, Stage.StartedAt);

    /// <summary>The season of world records at a time; -1 for none.</summary>
    public int SeasonAt(long time) =>
        call.World.Rows<WorldRecordData>().FirstOrDefault(it => (it.timeStartAt ?? 0) <= time && time <= (it.timeEndAt ?? long.MaxValue))?.seasonCode ?? -1;

    /// <exception cref="Refusal">There is no such song.</exception>
    public MusicData Song(short code) =>
        call.World.FindSong(code) ?? throw new Refusal(ResponseCode.BAD_REQUEST, $"There is no song {code}");

    private static string MonthAt(long time) => $"{ServerTime.DayOf(time):yyyyMM}";

    private static LeaderCard ToLeader(Card card) => new() { cardID = card.cardID, grade = card.grade, level = card.level };

    /// <summary>As a play counts them: each member of a long note is one.</summary>
    private static int CountNotes(MusicData song, Difficult difficult)
    {
        string chart = difficult switch { Difficult.EASY => song.seqEasy, Difficult.NORMAL => song.seqNormal, _ => song.seqHard };
        return File.ReadLines(Path.Combine(AppFolders.StreamingAssets, chart.Split('?')[0]))
            .Count(static line => line.Split(' ') is ["event", _, var lane, ..] && int.Parse(lane, CultureInfo.InvariantCulture) < Lanes);
    }
}
