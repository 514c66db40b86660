using System.Security.Cryptography;

namespace Lumora.Server.Calls;

/// <summary>Plays and what came of them. A play counts for the stage that was opened for it, and once.</summary>
public sealed partial class Game(Call call)
{
    private const int Lanes = 13;

    /// <summary>A challenge asks for this part of the player's own best score.</summary>
    private const double ChallengePart = 0.95;
    private const int ChallengeStep = 1000, ChallengeHeadphones = 2;
    private const byte ChallengeTries = 3;

    private StageState Stage => call.Player.Stage;

    private RecordsState Records => call.Player.Records;

    private string Month => $"{call.Time.Today:yyyyMM}";

    public StageStatusResponse getStageStatus()
    {
        Records.Turn(Month, SeasonAt(call.Time.Now));
        new MonthlyRewards(call).Send(Month);
        new SeasonRewards(call).Send(SeasonAt(call.Time.Now));
        return new() { musicList = [.. Records.Songs], challenge = ChallengeOfDay(), yearMonth = int.Parse(Month, CultureInfo.InvariantCulture) };
    }

    /// <param name="music">The song.</param>
    /// <param name="difficult">How hard.</param>
    /// <param name="notices">The version of the notices that the game has.</param>
    /// <param name="isFree">It is a bonus play; there are no adverts that could pay for others.</param>
    public StageStartResponse stageStart(short music, Difficult difficult, short notices, bool isFree)
    {
        if (!isFree)
            call.Charge(PaymentCategory.HEADPHONE, 1);
        else if (!Stage.IsBonusDue || !call.World.Current<HiddenGameData>().Any(it => it.musicCode == music && (it.forceDifficult ?? difficult) == difficult))
            throw new Refusal(ResponseCode.BAD_REQUEST, $"No bonus play of {music} is due");
        return Open(music, difficult, isRehearsal: false);
    }

    public StageStartResponse rehearsalStageStart(short music, Difficult difficult, short notices)
    {
        call.Charge(PaymentCategory.HEADPHONE, 1);
        return Open(music, difficult, isRehearsal: true);
    }

    public StageCompleteResponse stageComplete(int stage, int score, short miss, short good, short perfect, short superPerfect, short combo,
        long leaderCard, bool isChallenge, int collected, short missionGood, short missionPerfect, short missionSuperPerfect)
    {
        if (stage == Stage.ID && Stage.Answer is { } known)
            return known;
        Close(stage, isRehearsal: false);
        int notes = CountNotes(Song(Stage.Music), Stage.Difficult), judged = miss + good + perfect + superPerfect;
        if (new[] { score, miss, good, perfect, superPerfect, combo }.Min() < 0 || judged > notes || combo > notes)
            throw new Refusal(ResponseCode.BAD_REQUEST, $"The chart has only {notes} notes");

        int stars = Song(Stage.Music).StarsFor(miss, notes), season = SeasonAt(Stage.StartedAt);
        ScoreGrade? grade = stars > 0 ? (ScoreGrade)((int)Stage.Difficult * 3 + stars - 1) : null;
        Records.Turn(Month, season);
        Records.Add(Stage.Music, Month, new(score, grade, judged > 0 && judged == superPerfect, call.Time.Now, season, IsOfMonth: true), Deck());
        call.Player.Me.leaderCard = call.Player.Cards.Owned.Find(it => it.objectID == leaderCard) is { } leader ? ToLeader(leader) : null;
        Stage.IsBonusDue = true;
        if (stars > 0)
            new ContentMissions(call).OnCleared(Song(Stage.Music), Stage.Difficult);

        List<RecentProvide> rewards = [.. call.Grant("clearReward", new Goods(PaymentCategory.FREE_RHYTHM_POINT, RhythmPoints(score, good, perfect, superPerfect)))];
        Challenge? challenge = isChallenge ? TryChallenge(score, rewards) : null;
        return Stage.Answer = new() { transactionID = stage, reward = [.. rewards], challenge = challenge };
    }

    /// <summary>Nothing comes of a rehearsal.</summary>
    public void rehearsalStageComplete(int stage, int score, short miss, short good, short perfect, short superPerfect, short combo,
        long leaderCard, bool isChallenge, int collected, short missionGood, short missionPerfect, short missionSuperPerfect) => Close(stage, isRehearsal: true);

    public void giveUpChallenge() => Stage.Challenge = null;

    /// <summary>The first run in the lobby. Whoever tells its end once more wants other cards, and begins anew.</summary>
    public RecentProvide[] tutorialStepComplete(TutorialStep step)
    {
        Player me = call.Player.Me;
        if (step == TutorialStep.PROFILE_SETTING && me.tutorialStep == step)
        {
            NewPlayer.StartOver(call);
            return [];
        }
        me.tutorialStep = (TutorialStep)Math.Max((int)step, (int)me.tutorialStep);
        return step == TutorialStep.PROFILE_SETTING ? [NewPlayer.GiveCards(call)] : [];
    }

    private StageStartResponse Open(short music, Difficult difficult, bool isRehearsal)
    {
        Song(music);
        (Stage.Music, Stage.Difficult, Stage.IsRehearsal, Stage.StartedAt) = (music, difficult, isRehearsal, call.Time.Now);
        (Stage.IsOpen, Stage.IsBonusDue, Stage.Answer) = (true, false, null);
        return new() { musicID = ++Stage.ID, yearMonth = int.Parse(Month, CultureInfo.InvariantCulture), startedAt = call.Time.Now };
    }

    private void Close(int stage, bool isRehearsal)
    {
        if (!Stage.IsOpen || stage != Stage.ID || isRehearsal != Stage.IsRehearsal)
            throw new Refusal(ResponseCode.BAD_REQUEST, $"Stage {stage} is not open");
        Stage.IsOpen = false;
    }

    private MusicData Song(short code) => call.World.Find<MusicData>(code) is { isHidden: false } song ? song : throw new Refusal(ResponseCode.BAD_REQUEST, $"There is no song {code}");

    /// <summary>As a play counts them: each member of a long note is one.</summary>
    private static int CountNotes(MusicData song, Difficult difficult)
    {
        string chart = difficult switch { Difficult.EASY => song.seqEasy, Difficult.NORMAL => song.seqNormal, _ => song.seqHard };
        return File.ReadLines(Path.Combine(AppFolders.StreamingAssets, chart.Split('?')[0]))
            .Count(static line => line.Split(' ') is ["event", _, var lane, ..] && int.Parse(lane, CultureInfo.InvariantCulture) < Lanes);
    }

    private int SeasonAt(long time) => call.World.Rows<WorldRecordData>().FirstOrDefault(it => (it.timeStartAt ?? 0) <= time && time <= (it.timeEndAt ?? long.MaxValue))?.seasonCode ?? -1;

    /// <summary>The cards that helped.</summary>
    private LeaderCard[] Deck()
    {
        int group = Song(Stage.Music).group;
        HashSet<int> cards = [.. call.World.Rows<CardData>().Where(it => it.group == group).Select(static it => it.code32)];
        return [.. call.Player.Cards.Owned.Where(it => it.isEquip && cards.Contains(it.cardID)).Select(ToLeader)];
    }

    private static LeaderCard ToLeader(Card card) => new() { cardID = card.cardID, grade = card.grade, level = card.level };

    /// <summary>What a play is worth, by its most frequent judgement.</summary>
    private int RhythmPoints(int score, int good, int perfect, int superPerfect)
    {
        GameConfig judgement = superPerfect >= Math.Max(perfect, good) ? GameConfig.JUDGEMENT_SCORE_SPERFECT
            : perfect >= good ? GameConfig.JUDGEMENT_SCORE_PERFECT
            : GameConfig.JUDGEMENT_SCORE_GOOD;
        GameConfig difficulty = GameConfig.RP_BONUS_EASY + (int)Stage.Difficult;
        double half = call.World.Factor(judgement) * call.World.Value(difficulty) + ((double)score / call.World.Value(GameConfig.RP_BONUS_REVISION)) + call.World.Value(GameConfig.RP_BONUS);
        return (int)Math.Round(2 * half);
    }

    /// <summary>Each day asks for one song that the player has cleared before, almost as well as ever.</summary>
    private Challenge? ChallengeOfDay()
    {
        if (Stage.ChallengeDay == call.Time.Today)
            return Stage.Challenge;
        Record[] cleared = [.. Records.Songs.Where(it => (it.hardScoreGrade ?? it.normalScoreGrade ?? it.easyScoreGrade) is not null && Song(it.musicID).challengable)];
        if (cleared.Length == 0)
            return null;
        Record song = cleared[RandomNumberGenerator.GetInt32(cleared.Length)];
        int best = Records.Months.Where(it => it.musicID == song.musicID).Max(static it => it.highscore);
        Stage.ChallengeDay = call.Time.Today;
        return Stage.Challenge = new()
        {
            musicID = song.musicID,
            difficult = (short)(song.hardScoreGrade is not null ? Difficult.HARD : song.normalScoreGrade is not null ? Difficult.NORMAL : Difficult.EASY),
            achieveReference = (int)(best * ChallengePart) / ChallengeStep * ChallengeStep,
            rewardItem = (int)PaymentCategory.FREE_HEADPHONE,
            quantity = ChallengeHeadphones,
            remainingCount = ChallengeTries,
        };
    }

    /// <summary>Counts a try; the challenge ends when it was met, or with the last one.</summary>
    /// <returns>The challenge after it; null when the song was none.</returns>
    private Challenge? TryChallenge(int score, List<RecentProvide> rewards)
    {
        if (Stage.Challenge is not { remainingCount: > 0 } challenge || challenge.musicID != Stage.Music || challenge.difficult != (short)Stage.Difficult)
            return null;
        challenge.remainingCount--;
        bool isMet = score >= challenge.achieveReference;
        if (isMet)
            rewards.AddRange(call.Grant("clearReward", new Goods((PaymentCategory)challenge.rewardItem, challenge.quantity)));
        if (isMet || challenge.remainingCount == 0)
            Stage.Challenge = null;
        return challenge;
    }
}
