/*
 * Checks when the daily challenge appears, which song and difficulty it asks for, how its tries
 * are counted and by which day a try is judged. Clear writes records straight into the player's
 * data, while Begin and Complete play a stage through the calls of Game. Today asks the server
 * anew each time it is read, so it shows the state after the step before it.
 */
using Lumora.Server;

namespace Lumora.Tests.ServerSide;

/// <summary>The day asks for a song once more.</summary>
public sealed class DailyChallengeTest : CallTest
{
    private const short Song = 1001;
    /// <summary>
    /// The goal is 95 percent of the best score: 500,000 * 0.95 = 475,000.
    /// </summary>
    private const int Best = 500_000, Goal = 475_000;

    private static readonly short[] Locked = [1003, 1006];

    private Server.Calls.Game Game => new(call);

    private Challenge? Today => Game.getStageStatus().challenge;

    private void Clear(ScoreGrade grade, params short[] songs)
    {
        foreach (short song in songs)
            call.Player.Records.Add(song, "202612", new(Best, grade, IsAllSuperPerfect: false, call.Time.Now, Season: 107, IsOfMonth: true), []);
    }

    /// <summary>
    /// The musicID that comes back is the number of the stage, which Complete needs.
    /// </summary>
    private int Begin(Challenge challenge) => (int)Game.stageStart(challenge.musicID, (Difficult)challenge.difficult, 0, isFree: false).musicID;

    private StageCompleteResponse Complete(int stage, int score) => Game.stageComplete(stage, score, 0, 0, 0, 50, 50, 0, isChallenge: true, 0, 0, 0, 50);

    [Fact]
    public void It_waits_for_a_difficulty_at_which_no_locked_song_waits()
    {
        Begin();
        Assert.Null(Today);
        Clear(ScoreGrade.EASY_ONE_STAR, Locked);
        Clear(ScoreGrade.NORMAL_ONE_STAR, Song);
        // The locked songs have a grade at EASY and Song has one at NORMAL only, so an EASY
        // challenge can pick none but the locked ones. Once they are cleared at NORMAL too, the
        // next day asks for that difficulty.
        Assert.Contains(Today!.musicID, Locked);
        GoTo("2026-12-24T12:00");
        Clear(ScoreGrade.NORMAL_ONE_STAR, Locked);
        Assert.Equal((short)Difficult.NORMAL, Today!.difficult);
    }

    [Fact]
    public void It_asks_for_no_song_that_still_waits_for_the_one_before_it()
    {
        const short Bonus = 1011, Before = 1010;
        Begin();
        Clear(ScoreGrade.EASY_ONE_STAR, Locked);
        // Leaves Bonus as the only entry in Songs after the next line; it asks for nothing until
        // Before has been cleared as well.
        call.Player.Records.Songs.Clear();
        Clear(ScoreGrade.EASY_ONE_STAR, Bonus);
        Assert.Null(Today);
        Clear(ScoreGrade.EASY_ONE_STAR, [Before, .. Locked]);
        Assert.NotNull(Today);
    }

    [Fact]
    public void Each_beginning_is_a_try_and_the_last_one_lasts_until_the_song_ends()
    {
        Begin();
        Clear(ScoreGrade.EASY_ONE_STAR, [Song, .. Locked]);
        Challenge asked = Today!;
        Assert.Equal((Goal, 3), (asked.achieveReference, (int)asked.remainingCount));
        // Beginning uses up the try, whatever the score: one point too few leaves 2 of 3.
        Assert.Equal(2, Complete(Begin(asked), Goal - 1).challenge!.remainingCount);
        // A game over is told to nobody.
        Begin(asked);
        Assert.Equal(1, Today!.remainingCount);
        int last = Begin(asked);
        // No try is left to offer, but the one that is under way can still win the reward, as the
        // next line shows.
        Assert.Null(Today);
        Assert.Contains(Complete(last, Goal).reward, static it => it.item == PaymentCategory.FREE_HEADPHONE);
        Assert.Null(Complete(Begin(asked), Goal).challenge);
    }

    [Theory]
    [InlineData(Goal, true)]
    [InlineData(Goal - 1, false)]
    public void A_try_that_lasts_over_midnight_is_judged_by_its_own_day(int score, bool isMet)
    {
        const int BestSince = 800_000;
        Begin("2026-12-23T23:59");
        Clear(ScoreGrade.EASY_ONE_STAR, [Song, .. Locked]);
        int stage = Begin(Today!);
        // Raised after the stage has begun, so the running try keeps the old goal while the next
        // day's is worked out from the higher score.
        call.Player.Records.Months.ForEach(static it => it.highscore = BestSince);
        GoTo("2026-12-24T00:01");
        int next = Today!.achieveReference;
        Assert.True(next > Goal);
        Assert.Equal(isMet, Complete(stage, score).reward.Any(static it => it is { tag: Stages.Reward, item: PaymentCategory.FREE_HEADPHONE }));
        // Ending yesterday's stage must take no try from today's challenge and leave its goal
        // alone.
        Assert.Equal((next, 3), (Today!.achieveReference, (int)Today.remainingCount));
    }
}
