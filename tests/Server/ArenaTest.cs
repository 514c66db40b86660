/*
 * Drives the arena calls in process and moves the clock across the end of an arena week. Begin
 * sets up a player at a given time and GoTo moves that time. Enter supplies the money and the
 * league class before paying the entry, so tests about the fee or the class set those up
 * themselves. Refusals arrive as exceptions, whose codes the Code helper returns.
 */
using Lumora.Server;
using ArenaCalls = Lumora.Server.Calls.Arena;

namespace Lumora.Tests.ServerSide;

public sealed class ArenaTest : CallTest
{
    private const int Best = 100_000_000;

    /// <summary>
    /// Makes a new object on each access, so whatever lasts between two calls is kept outside it.
    /// </summary>
    private ArenaCalls Arena => new(call);

    private Player Me => call.Player.Me;

    /// <summary>
    /// A score of -1 means none is added. That player has the same place 40 as one with a score of
    /// 1, but gets no coins instead of 10.
    /// </summary>
    [Theory]
    [InlineData(Best, 0, 60)]
    [InlineData(1, 40, 10)]
    [InlineData(-1, 40, 0)]
    public void A_week_in_the_arena_ends_once_with_its_reward(int score, int place, int coins)
    {
        Begin("2026-12-27T12:00");
        Enter();
        Me.leaderCard = new() { cardID = 180101 };
        if (score >= 0)
            new ArenaLeague(call).Add(1001, score, call.Time.Now);
        ArenaWeeklyInfo told = Arena.getArenaRank();
        // Nobody stands between two rows, and the player is one of them.
        LeagueScore[] rows = [.. told.ranking.Prepend(told.rankingTop1).Select(static it => new LeagueScore(it!, it!.songs, it.updatedAt))];
        // Ranking the rows again changes nothing, so they were already in order, with the top one
        // first.
        Assert.Equal(rows, LeagueScore.RankArena(rows));
        Assert.Equal((place, 20), (told.myRank, told.ranking.Length));
        Assert.Contains(rows, it => it.User.objectID == call.Player.Id);
        Assert.Equal(ResponseCode.ARENA_NOT_NOW, Code(() => Arena.getArenaReward()));

        GoTo("2027-01-28T12:00");
        // A month later the rank still tells of the old week, with the same end and place, because
        // its reward has not been collected.
        Assert.Equal((told.arenaEndAt, place), (Arena.getArenaRank().arenaEndAt, Arena.getArenaRank().myRank));
        Assert.True(Arena.getArenaData().isAvailableArena);
        // The weekly league is over, too.
        Me.leaderCard = null;
        ArenaLeagueReward end = Arena.getArenaReward();
        // The player's leader card is gone by now, but the ranking shows the one from when the
        // score was added. Without a score there is none to show.
        Assert.Equal(score >= 0 ? 180101 : null, end.ranking.Concat(end.rankingTop3).Single(it => it!.objectID == call.Player.Id)!.leaderCard?.cardID);
        Assert.Equal((place, coins, false), (end.myRank, Me.freeArenaCoin, Me.isArenaMember));
        Assert.All(end.reward, static it => Assert.Equal("arenaReward", it.tag));
        Assert.Empty(end.ranking.IntersectBy(end.rankingTop3.Select(static it => it!.objectID), static it => it!.objectID));
        // Collecting the reward closes the week, so a second try is refused.
        Assert.Equal(ResponseCode.ARENA_IS_NOT_PROGRESS, Code(() => Arena.getArenaReward()));
        Arena.enterArena(0);
        Assert.Equal(Me.isArenaMember, Arena.getArenaRank().arenaEndAt > call.Time.Now);
    }

    [Fact]
    public void Who_enters_pays_once_and_has_a_mic_each_day()
    {
        // Entry costs 20,000 rhythm points and 20 diamonds, so this is one diamond short.
        Begin("2026-12-24T12:00");
        (Me.freeRhythmPoint, Me.freeDiamond, Me.mic, Me.freeMic) = (20_000, 19, 0, 0);
        Assert.Equal(ResponseCode.ARENA_NOT_ENTERED, Code(() => Arena.getDailyMic()));
        // Refused for the league class, since the same call after PutOnTop gets as far as the
        // price.
        Assert.Equal(ResponseCode.ARENA_CLOSED, Code(() => Arena.enterArena(0)));
        PutOnTop();
        Assert.Equal(ResponseCode.NOT_ENOUGH_DIAMOND, Code(() => Arena.enterArena(0)));
        (Me.freeRhythmPoint, Me.freeDiamond) = (20_000, 20);
        int mails = call.Player.Mail.Messages.Count;
        Arena.enterArena(0);
        // The balances are exactly used up, and entering sends two mails.
        Assert.Equal((0, 0, mails + 2), (Me.freeRhythmPoint, Me.freeDiamond, call.Player.Mail.Messages.Count));
        Assert.Equal(ResponseCode.ARENA_CLOSED, Code(() => Arena.enterArena(0)));
        Assert.False(Arena.getArenaData().isAvailableArena);

        // Both mic counts are 0, so no song can start until the daily one is taken.
        Assert.Equal(ResponseCode.NOT_AVAILABLE_PRODUCT, Code(() => Arena.stageStart(1001, Difficult.EASY, 0)));
        Assert.Equal(new DailyMic(0, 1, 1), Arena.getDailyMic());
        Assert.Equal(ResponseCode.ARENA_MIC_TAKEN, Code(() => Arena.getDailyMic()));
        // Midnight, not 24 hours, brings the next mic: only twelve hours have passed.
        GoTo("2026-12-25T00:00");
        Me.mic = call.World.Value(GameConfig.MAX_MIC_COUNT);
        // A refusal at the maximum does not use up the day's mic, which is taken just below and
        // makes the second.
        Assert.Equal(ResponseCode.EXCEED_MAX_MIC, Code(() => Arena.getDailyMic()));
        Me.mic = 0;
        Arena.getDailyMic();
        Assert.Equal(2, Me.freeMic);
    }

    [Fact]
    public void A_song_that_ends_after_the_arena_counts_and_none_begins_any_more()
    {
        Begin("2026-12-27T22:31");
        PutOnTop();
        // Entry is refused at 22:31 but works at 22:29, before the arena itself ends: a song can
        // still start at 22:59.
        Assert.Equal(ResponseCode.ARENA_CLOSED, Code(() => Arena.enterArena(0)));
        GoTo("2026-12-27T22:29");
        Enter();
        GoTo("2026-12-27T22:59");
        int stage = (int)Arena.stageStart(1001, Difficult.EASY, 0).musicID;
        GoTo("2026-12-27T23:01");
        StageCompleteResponse Complete() => Arena.stageComplete(stage, 500_000, 0, 1, 1, 2, 4, 0, false, 0, 1, 1, 2);
        StageCompleteResponse answer = Complete();
        // Reporting the same stage twice gives the same transaction, and the score below is
        // 500,000 rather than double.
        Assert.Equal(answer.transactionID, Complete().transactionID);
        Assert.Equal(ResponseCode.ARENA_IS_NOT_PROGRESS, Code(() => Arena.stageStart(1001, Difficult.EASY, 0)));
        Assert.Equal(ResponseCode.ARENA_NOT_NOW, Code(() => Arena.getDailyMic()));
        int Counted() => Arena.getArenaRank().ranking.Single(it => it!.objectID == call.Player.Id)!.songs.Sum(static it => it.Score);
        Assert.Equal(500_000, Counted());
        // The player's own records have it too, but no other league.
        Assert.Equal(500_000, Assert.Single(call.Player.Records.Songs).highscore);
        Assert.Empty(call.Player.League.Running.Value.Songs);
        // The others have ended too.
        int[] scores = [.. Arena.getArenaRank().ranking.Select(static it => it!.songs.Sum(static song => song.Score))];
        // The scores of all rows were read after the end, so they must be the same the next day.
        GoTo("2026-12-28T12:00");
        Assert.Equal(scores, Arena.getArenaRank().ranking.Select(static it => it!.songs.Sum(static song => song.Score)));
    }

    /// <summary>
    /// Gives more than the entry costs, so that songs and a later second entry can be paid too.
    /// </summary>
    private void Enter()
    {
        (Me.freeRhythmPoint, Me.freeDiamond, Me.mic) = (100_000, 100, 10);
        PutOnTop();
        Arena.enterArena(0);
    }

    private void PutOnTop() => call.Player.League.Class = call.Player.League.LastClass = LeagueWeeklyClass.CLASS_M3;

    /// <summary>
    /// Assert.Throws wants exactly a Refusal, so a call that succeeds or fails in another way fails
    /// the test.
    /// </summary>
    private static int Code(Action action) => Assert.Throws<Refusal>(action).Code;
}
