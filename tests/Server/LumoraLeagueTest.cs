/*
 * Plays the daily song league against a clock that the tests set, and checks prices, ranking,
 * weekly reward and the change of the week. Begin sets the first moment and GoTo moves on from it;
 * Play starts a stage and completes it at once, while Complete alone serves a stage begun earlier.
 * The dates carry the meaning: 2026-12-24 is a Thursday, so day 4 is open, and a week runs from
 * Monday to Sunday.
 */
using Lumora.Server;
using Lumora.Server.Calls;

namespace Lumora.Tests.ServerSide;

/// <summary>The league that plays another song each day.</summary>
public sealed class LumoraLeagueTest : CallTest
{
    /// <summary>
    /// High enough to beat all 150 others: with it the ranking test comes out at rank 0.
    /// </summary>
    private const int Best = 100_000_000;

    /// <summary>
    /// Made anew at each use, so it works on the current call, and what one step leaves for the
    /// next has to be kept outside this object.
    /// </summary>
    private LumLeague League => new(call);

    private Player Me => call.Player.Me;

    [Fact]
    public void A_day_has_three_free_plays_and_then_ever_dearer_ones()
    {
        Begin("2026-12-24T12:00");
        (Me.freeHeadphone, Me.headphone, Me.freeDiamond, Me.diamond, Me.freeVexaCoin) = (0, 0, 89, 0, 0);
        List<int> left = [];
        for (int play = 0; play < 6; play++)
        {
            // The best score comes in the third play, so that a later, lower one would show if it
            // replaced it.
            Play(4, score: play == 2 ? 700 : 300, coins: play * 3);
            left.Add(Me.freeDiamond);
        }
        // Three plays are free, then they cost 10, 20 and 30: 89, 79, 59, 29. The 29 left do not
        // pay for a seventh.
        Assert.Equal([89, 89, 89, 79, 59, 29], left);
        // No play brings more coins than it has notes for them.
        Assert.Equal(0 + 3 + 6 + 9 + 10 + 10, Me.freeVexaCoin);
        Assert.Equal(ResponseCode.NOT_ENOUGH_DIAMOND, Code(() => Play(4)));
        // Day 3 was Wednesday, which is over.
        Assert.Equal(ResponseCode.ARENA_IS_NOT_PROGRESS, Code(() => Play(3)));

        // The list begins with Monday at index 0, so Thursday is at 3.
        LumoraLeagueMusic.MusicInfo today = League.getWeekPlayMusic().musicList[3];
        Assert.Equal((6, 700), (today.count, today.score));
        GoTo("2026-12-25T00:00");
        Play(5, score: 50);
        // The total adds the best of each day, 700 + 50, and the diamonds stay at 29 because the
        // new day has free plays again.
        Assert.Equal((29, 750), (Me.freeDiamond, League.getRank().totalScore));
    }

    [Fact]
    public void Everybody_has_a_place_once_they_have_played()
    {
        Begin("2026-12-24T12:00");
        LumoraLeagueRank before = League.getRank();
        // Before the first play the player stands last, behind 150 others, with rank -1 for none;
        // the ranks of the others count from 0.
        Assert.Equal((-1, 0, 151, call.Player.Id), (before.rank, before.rate, before.rankList.Length, before.rankList[^1].objectID));
        Assert.Equal(Enumerable.Range(0, 150).Select(static it => (long)it), before.rankList[..^1].Select(static it => it.rank));
        Assert.Equal(before.rankList.Select(static it => it.totalScore).OrderDescending(), before.rankList.Select(static it => it.totalScore));
        Play(4, Best);
        LumoraLeagueRank after = League.getRank();
        Assert.Equal((0, call.Player.Id, 100.0 / 151), (after.rank, after.rankList[0].objectID, after.rate));
        // What the others have reached this week only grows, and is there after the week as well.
        GoTo("2026-12-26T12:00");
        // ToDictionary throws on a repeated key, so this also demands that no two in the ranking
        // share an ID.
        Dictionary<long, double> later = League.getRank().rankList.ToDictionary(static it => it.objectID, static it => it.totalScore);
        Assert.All(after.rankList, it => Assert.True(later[it.objectID] >= it.totalScore));
    }

    [Fact]
    public void A_week_that_was_played_is_paid_once_by_hand_or_by_mail()
    {
        Begin("2026-12-10T12:00");
        Play(4, Best);
        // Despite its name, isReceived is true while a reward waits to be fetched; in the first
        // week there is none yet.
        Assert.Equal((false, ResponseCode.LEAGUE_NOT_PLAYED), (League.getRank().isReceived, Code(() => League.getVexaStageReword())));
        GoTo("2026-12-17T12:00");
        Assert.True(League.getRank().isReceived);
        Me.leaderCard = new() { cardID = 180101 };
        Play(4, Best);
        int mails = call.Player.Mail.Messages.Count;
        // Another week has ended: the older reward comes by mail, one letter for each thing.
        GoTo("2027-01-14T12:00");
        Assert.True(League.getRank().isReceived);
        Assert.Equal(mails + 2, call.Player.Mail.Messages.Count);

        // The weekly league has begun anew before.
        Me.leaderCard = null;
        int diamonds = Me.freeDiamond;
        LumoraLeagueReward end = League.getVexaStageReword();
        // This is the reward for the week of 17 December. The leader card was taken off just
        // before, so 180101 must have been kept with that week.
        Assert.Equal((0, Best, 60, 180101), (end.rank, end.score, Me.freeDiamond - diamonds, end.leaderCard?.cardID));
        Assert.Equal((false, ResponseCode.LEAGUE_REWARD_TAKEN), (League.getRank().isReceived, Code(() => League.getVexaStageReword())));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_song_over_midnight_counts_for_the_week_in_which_it_began_until_that_is_settled(bool isSettled)
    {
        Begin("2026-12-27T23:59");
        // A score of 1 gives the ending week something to be paid for, so that it can be settled
        // before the long song ends.
        if (isSettled)
            Play(7, 1);
        int stage = League.vexaStageStart(7, Difficult.EASY, 0).musicID;
        GoTo("2026-12-28T00:01");
        if (isSettled)
            League.getVexaStageReword();
        RecentProvide[] reward = Complete(stage, Best);
        // Sunday's song ends on Monday. If the old week is already paid, its score goes to the new
        // one; otherwise the new week stays at 0 and the old reward still waits.
        Assert.Equal((isSettled ? Best : 0, !isSettled), (League.getRank().totalScore, League.getRank().isReceived));
        // The game asks again when it has not heard the answer.
        Assert.Same(reward, Complete(stage, Best));
        if (isSettled)
            Assert.Equal(ResponseCode.LEAGUE_REWARD_TAKEN, Code(() => League.getVexaStageReword()));
        else
            Assert.Equal(Best, League.getVexaStageReword().score);
    }

    private void Play(int day, int score = 1, int coins = 0) => Complete(League.vexaStageStart(day, Difficult.EASY, 0).musicID, score, coins);

    private RecentProvide[] Complete(int stage, int score, int coins = 0)
        => League.vexaStageComplete(stage, score, 0, 0, 0, 4, 4, leaderCard: 0, 0, 0, 0, (short)coins, 0, 0, 4);

    /// <summary>
    /// Assert.Throws takes exactly Refusal and no derived type; an action that succeeds fails the
    /// test.
    /// </summary>
    private static int Code(Action action) => Assert.Throws<Refusal>(action).Code;
}
