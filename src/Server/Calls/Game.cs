/*
 * Takes a song play from start to end: stageStart charges for it or uses up a free play and opens
 * the stage, and stageComplete closes it, records the result and pays. The state between the two
 * calls is in the player's StageState, with the answer kept there for a repeated call and for
 * provideRewardAgain. Rehearsals use the same stage but are only opened and closed. Status calls
 * also turn the records to the present month and season and send rewards.
 */
namespace Lumora.Server.Calls;

/// <summary>Plays and what came of them. A play counts for the stage that was opened for it, and once.</summary>
public sealed partial class Game(Call call)
{
    private readonly Stages stages = new(call);
    private readonly DailyChallenge challenge = new(call);

    private StageState Stage => call.Player.Stage;

    private RecordsState Records => call.Player.Records;

    public StageStatusResponse getStageStatus()
    {
        int season = stages.SeasonAt(call.Time.Now);
        // The records are turned before the rewards are sent and before the songs are read for the
        // answer.
        Records.Turn(stages.Month, season);
        new MonthlyRewards(call).Send(stages.Month);
        new SeasonRewards(call).Send(season);
        return new() { musicList = [.. Records.Songs], challenge = challenge.Today, yearMonth = int.Parse(stages.Month, CultureInfo.InvariantCulture) };
    }

    /// <param name="music">The song.</param>
    /// <param name="difficult">How hard.</param>
    /// <param name="notices">The version of the notices that the game has.</param>
    /// <param name="isFree">It is a bonus play, or a free one.</param>
    public StageStartResponse stageStart(short music, Difficult difficult, short notices, bool isFree)
    {
        // Due after a completed play, and only for songs in the current hidden rows. A row without
        // a forced difficulty takes any.
        bool isBonus = Stage.IsBonusDue
            && call.World.Current<HiddenGameData>().Any(it => it.musicCode == music && (it.forceDifficult ?? difficult) == difficult);
        // A play not called free costs a headphone even if a bonus is due. A free one must be a
        // bonus, which costs nothing here, or a free play that is due.
        if (!isFree)
            call.Charge(PaymentCategory.HEADPHONE, 1);
        else if (!isBonus && !Stage.IsFreePlayDue)
            throw new Refusal(ResponseCode.BAD_REQUEST, $"No free play of {music} is due");
        else if (!isBonus)
        {
            // The gift is taken first; if that is refused, the free play stays due.
            new FreeGifts(call).Take(ADType.GamePlay);
            Stage.IsFreePlayDue = false;
        }
        challenge.Begin(music, difficult);
        return stages.Open(StageKind.Song, music, difficult);
    }

    /// <summary>What the last play has brought, once more, as a free gift.</summary>
    public RecentProvide[] provideRewardAgain(int stage)
    {
        // Only the stage opened last, once it has its answer, and only one time.
        if (stage != Stage.ID || Stage.Answer is null || Stage.IsRewardedTwice)
            throw new Refusal(ResponseCode.NOT_AVAILABLE_PRODUCT);
        new FreeGifts(call).Take(ADType.Reward);
        Stage.IsRewardedTwice = true;
        // Other entries of the answer, with another tag, are not given again.
        return call.Grant(Stages.Reward,
            Stage.Answer.reward.Where(static it => it.tag == Stages.Reward).Select(static it => new Goods(it.item!.Value, it.quantity)));
    }

    public StageStartResponse rehearsalStageStart(short music, Difficult difficult, short notices)
    {
        // Costs as much as a paid play, but begins no challenge.
        call.Charge(PaymentCategory.HEADPHONE, 1);
        return stages.Open(StageKind.Rehearsal, music, difficult);
    }

    public StageCompleteResponse stageComplete(int stage, int score, short miss, short good, short perfect, short superPerfect, short combo,
        long leaderCard, bool isChallenge, int collected, short missionGood, short missionPerfect, short missionSuperPerfect)
    {
        // A repeated call ends here, before anything is recorded or paid a second time.
        if (stages.FindAnswer(StageKind.Song, stage) is { } known)
            return known;
        PlayResult result = new(score, miss, good, perfect, superPerfect, combo);
        int stars = stages.Close(StageKind.Song, stage, result);
        stages.Record(result, stars, leaderCard);
        // The league is told when the play started, not when it ended.
        RecentProvide[] gifts = new WeeklyLeague(call).Add(Stage.Music, score, Stage.StartedAt);
        Stage.IsBonusDue = true;
        if (stars > 0)
            call.Did(Deed.SongCleared, stages.Music, Stage.Difficult);

        // The answer copies this list only after the challenge has had it, so whatever is added
        // there is told as well.
        List<RecentProvide> rewards = [.. stages.GiveRhythmPoints(result), .. gifts];
        Challenge? tried = isChallenge ? challenge.End(score, rewards) : null;
        return Stage.Answer = new() { transactionID = stage, reward = [.. rewards], challenge = tried, ticketCount = stages.Collect(collected) };
    }

    /// <summary>Nothing comes of a rehearsal.</summary>
    public void rehearsalStageComplete(int stage, int score, short miss, short good, short perfect, short superPerfect, short combo,
        long leaderCard, bool isChallenge, int collected, short missionGood, short missionPerfect, short missionSuperPerfect) =>
            stages.Close(StageKind.Rehearsal, stage);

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
        // Progress never goes back here: an earlier step told late leaves the later one in place.
        me.tutorialStep = (TutorialStep)Math.Max((int)step, (int)me.tutorialStep);
        return step == TutorialStep.PROFILE_SETTING ? [NewPlayer.GiveCards(call)] : [];
    }
}
