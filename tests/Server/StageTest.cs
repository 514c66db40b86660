/*
 * Plays songs through the server's named calls and checks what a play costs, what it pays, and
 * under which month, year and season its score is kept. Start opens a stage and returns its
 * number, Complete hands that number back with a score, and Status reads the player's records.
 * Restart puts the server on another clock or back on its default one, and the tests log in again
 * before they go on. Guests, open stages and records are expected to outlive it.
 */
using System.Text.Json;
using Lumora.Server;

namespace Lumora.Tests.ServerSide;

public class StageTest : ServerTest
{
    private const short Song = 1001, BonusSong = 1007;
    private const int Easy = 0, Hard = 2;

    [Fact]
    public async Task A_play_counts_once_and_only_for_the_stage_that_was_opened_for_it()
    {
        Authentication guest = await CreateGuest("ルミ");
        await Login(guest);
        // No song has been started yet, so there is no stage that could be completed.
        Assert.Equal(ResponseCode.BAD_REQUEST, Code(await Complete(0, 500_000)));

        int stage = await Start(Song, Easy);
        // Neither refusal may use up the stage: a wrong number and an impossible count of notes
        // are turned away, and the same stage is then completed normally.
        Assert.Equal(ResponseCode.BAD_REQUEST, Code(await Complete(stage + 1, 500_000)));
        Assert.Equal(ResponseCode.BAD_REQUEST, Code(await Complete(stage, 500_000, superPerfect: 5000)));
        // The second completion gets the first one's result word for word. Its 900,000 points must
        // not count, which shows below where the high score is 700,000.
        JsonElement first = await Complete(stage, 500_000), again = await Complete(stage, 900_000);
        Assert.Equal((Response.Succeeded, $"{first.GetProperty("result")}"), (Code(first), $"{again.GetProperty("result")}"));
        JsonElement reward = Assert.Single(first.GetProperty("result").GetProperty("reward").EnumerateArray(),
            static it => it.GetProperty("tag").GetString() == "clearReward");

        // Whoever leaves a song has paid for it, but has not played it.
        int left = await Start(Song, Hard), next = await Start(Song, Hard);
        // Starting the second song gave up the first, so the number in left is dead although it
        // was never completed.
        Assert.Equal(ResponseCode.BAD_REQUEST, Code(await Complete(left, 1)));
        JsonElement last = await Complete(next, 700_000);

        await Restart(new());
        Player me = Json.Read<Player>((await Login(guest)).GetProperty("player"))!;
        Record record = Assert.Single((await Status()).musicList);
        // Three songs were started at one headphone each, the abandoned one included, which leaves
        // 2 of the 5 that a new guest can spend. Headphones given for passed rivals come on top,
        // so they are added to the expected number.
        Assert.Equal((2 + Gifts(first) + Gifts(last), true), (me.freeHeadphone, me.freeRhythmPoint > reward.GetProperty("quantity").GetInt32()));
        // The high score is shared by all difficulties, so the 700,000 from Hard replaces the
        // 500,000 from Easy. Grades are kept for each difficulty, and Normal stays null because it
        // was not played.
        Assert.Equal((700_000, ScoreGrade.EASY_THREE_STAR, ScoreGrade.HARD_THREE_STAR, null),
            (record.highscore, record.easyScoreGrade, record.hardScoreGrade, record.normalScoreGrade));
        Assert.Equal((true, false), (record.easyAllPerfect, record.normalAllPerfect));
    }

    /// <summary>Headphones for rivals in the league who were passed.</summary>
    private static int Gifts(JsonElement completion) => completion.GetProperty("result").GetProperty("reward").EnumerateArray()
        .Where(static it => it.GetProperty("tag").GetString() == "leagueGiftHeadPhone").Sum(static it => it.GetProperty("quantity").GetInt32());

    [Fact]
    public async Task Without_a_ticket_there_is_only_the_bonus_play_after_a_song()
    {
        // Nobody is passed by one point at the end of a week.
        await Restart(new() { Clock = ServerTime.Parse("2026-12-27T12:00") });
        await Login(await CreateGuest("ルミ"));
        // The bonus song needs a completed song before it, and this guest has none.
        Assert.Equal(ResponseCode.BAD_REQUEST, Code(await MyCall("Game.stageStart", BonusSong, Easy, 0, true)));
        // Each rehearsal takes a headphone too: four of them and the play that follows use up all
        // five. A gift for a passed rival would add one and spoil the count, hence the score of 1.
        for (int i = 0; i < 4; i++)
            Assert.Equal(Response.Succeeded, Code(await MyCall("Game.rehearsalStageStart", Song, Easy, 0)));
        await Complete(await Start(Song, Easy), 1);
        Assert.Equal(ResponseCode.NOT_ENOUGH_HEADPHONE, Code(await MyCall("Game.stageStart", Song, Easy, 0, false)));
        // The bonus is tied to the song: 1001 is refused with the same flag with which 1007 is let
        // in. The refusal does not spend the bonus, but the start of 1007 does, so the last call
        // fails.
        Assert.Equal(ResponseCode.BAD_REQUEST, Code(await MyCall("Game.stageStart", Song, Easy, 0, true)));
        Assert.Equal(Response.Succeeded, Code(await MyCall("Game.stageStart", BonusSong, Easy, 0, true)));
        Assert.Equal(ResponseCode.BAD_REQUEST, Code(await MyCall("Game.stageStart", BonusSong, Easy, 0, true)));
    }

    [Fact]
    public async Task A_free_play_lasts_until_its_song_begins_and_a_reward_comes_once_more_but_not_for_ever()
    {
        Authentication guest = await CreateGuest("ルミ");
        await Login(guest);
        Assert.Equal(Response.Succeeded, Code(await MyCall("Promotion.provideAdminReward", (int)ADType.GamePlay)));
        await Restart(new());
        await Login(guest);
        // The first free play was not used before the restart, so it may be asked for again. The
        // two together are worth one free start: the next one succeeds and the one after it is
        // refused.
        Assert.Equal(Response.Succeeded, Code(await MyCall("Promotion.provideAdminReward", (int)ADType.GamePlay)));
        JsonElement free = await MyCall("Game.stageStart", Song, Easy, 0, true);
        int stage = free.GetProperty("result").GetProperty("musicID").GetInt32();
        Assert.Equal(ResponseCode.BAD_REQUEST, Code(await MyCall("Game.stageStart", Song, Easy, 0, true)));
        Assert.Equal(ResponseCode.NOT_AVAILABLE_PRODUCT, Code(await MyCall("Promotion.provideAdminReward", (int)ADType.GamePlay)));

        Assert.Equal(ResponseCode.NOT_AVAILABLE_PRODUCT, Code(await MyCall("Promotion.provideAdminReward", (int)ADType.Reward)));
        // Nothing can be repeated while the song is still open. This refusal does not cost the
        // repetition, which succeeds once the stage is completed.
        Assert.Equal(ResponseCode.NOT_AVAILABLE_PRODUCT, Code(await MyCall("Game.provideRewardAgain", stage)));
        JsonElement reward = (await Complete(stage, 500_000)).GetProperty("result").GetProperty("reward");
        // Only the first row of the reward is given again. Both sides are compared as raw JSON
        // text, so the row must match in the order of its properties as well as in its values.
        Assert.Equal($"[{reward[0]}]", $"{(await MyCall("Game.provideRewardAgain", stage)).GetProperty("result")}");
        int next = await Start(Song, Easy);
        await Complete(next, 500_000);
        Assert.Equal(ResponseCode.NOT_AVAILABLE_PRODUCT, Code(await MyCall("Game.provideRewardAgain", next)));
    }

    [Fact]
    public async Task Best_scores_begin_anew_each_month_and_stars_stay()
    {
        await Restart(new() { Clock = ServerTime.Parse("2026-11-30T23:00") });
        Authentication guest = await CreateGuest("ルミ");
        await Login(guest);
        await Complete(await Start(Song, Easy), 500_000);
        // Two hours later it is another month: the high score reads 0, while the row of the song
        // and its stars are still there.
        await Restart(new() { Clock = ServerTime.Parse("2026-12-01T01:00") });
        await Login(guest);
        StageStatusResponse status = await Status();
        Assert.Equal((202612, 0, ScoreGrade.EASY_THREE_STAR), (status.yearMonth, status.musicList[0].highscore, status.musicList[0].easyScoreGrade));
    }

    [Fact]
    public async Task A_song_belongs_to_the_year_in_which_it_began()
    {
        await Restart(new() { Clock = ServerTime.Parse("2026-12-31T23:59") });
        Authentication guest = await CreateGuest("ルミ");
        await Login(guest);
        int stage = await Start(Song, Easy);
        // The stage was opened two minutes earlier, in the old year, and must still be known after
        // the restart.
        await Restart(new() { Clock = ServerTime.Parse("2027-01-01T00:01") });
        await Login(guest);
        Assert.Equal(Response.Succeeded, Code(await Complete(stage, 500_000)));
        // The score went to December, so January shows 0 points, but the stars carry no month and
        // appear at once.
        Assert.Equal((0, ScoreGrade.EASY_THREE_STAR), (Assert.Single((await Status()).musicList).highscore, (await Status()).musicList[0].easyScoreGrade));
        Assert.Equal(("202612", 500_000, 0), (Assert.Single(await Year("2026")).yearMonth, (await Year("2026"))[0].highscore, (await Year("2027")).Length));

        async Task<MyRecord[]> Year(string year) =>
            Json.Read<MyRecordList>((await MyCall("Game.getMyRecords", Song, year)).GetProperty("result"))!.myRecordList;
    }

    [Fact]
    public async Task What_a_player_likes_and_plays_is_known_and_the_world_hears_of_a_record()
    {
        await Restart(new() { Clock = ServerTime.Parse("2026-12-24T12:00") });
        await Login(await CreateGuest("ルミ"));
        // The lower score comes second, so a ranking that kept the latest play instead of the best
        // would show 4,000,000.
        foreach (int score in (int[])[5_000_000, 4_000_000])
            await Complete(await Start(Song, Easy), score);
        JsonElement[] best = [.. (await Get("rank/107/1001/latest.json")).EnumerateArray()];
        Assert.Equal(("ルミ", 5_000_000), (best[0].GetProperty("nickname").GetString(), best[0].GetProperty("highscore").GetInt32()));
        Assert.Single((await Get("rank/107/1001/latest.json")).EnumerateArray(), static it => it.GetProperty("nickname").GetString() == "ルミ");
        // A season that is not known gives an empty list, not an error.
        Assert.Empty((await Get("rank/9/1001/latest.json")).EnumerateArray());

        // The lists are songs and groups to add, then songs and groups to remove. Of 1001, 1002
        // and 9, the second is removed again and 9 is not kept, which leaves 1001 alone.
        Assert.Equal(Response.Succeeded, Code(await MyCall("Game.setFavorites", "[1001,1002,9]", "[18]", "[1002]", "[]")));
        FavoriteInfo likes = Json.Read<FavoriteInfo>((await MyCall("Game.getFavorites")).GetProperty("result"))!;
        Assert.Equal(((short)1001, 18, 2), (Assert.Single(likes.favoriteMusics!), Assert.Single(likes.favoriteGroups!), Assert.Single(likes.playCount!).count));
        // OrderByDescending is stable, so songs with equal counts keep their places and cannot
        // fail this comparison.
        Assert.Equal(likes.worldOftenPlayCount!.OrderByDescending(static it => it.count).Select(static it => it.code),
            likes.worldOftenPlayCount!.Select(static it => it.code));
        Assert.True(likes.worldFavoriteCount![0].count < 30, "One song is liked by far too many");
    }

    [Fact]
    public async Task A_season_of_world_records_keeps_its_best_when_the_next_one_has_begun()
    {
        await Restart(new() { Clock = ServerTime.Parse("2026-12-24T12:00") });
        Authentication guest = await CreateGuest("ルミ");
        await Login(guest);
        await Complete(await Start(Song, Easy), 5_000_000);
        await Complete(await Start(Song + 1, Easy), 10);
        MyWorldRecordList low = await Season(Song + 1, 107);
        // A score of 10 earns no place, which is rank -1. The achievement counted here is the one
        // of the other song, so that number belongs to the season and not to the song asked for.
        Assert.Equal((-1, 10, 1), (low.rank, Assert.Single(low.myRecordList).highscore, low.achievementCount));
        // Season 107 is still running; this call must not change which mails are found at the end.
        await Status();

        await Restart(new() { Clock = ServerTime.Parse("2027-01-05T12:00") });
        await Login(guest);
        await Complete(await Start(Song, Easy), 20);
        MyWorldRecordList over = await Season(Song, 107), now = await Season(Song, 108), unknown = await Season(Song, 9);
        Assert.Equal((0, 5_000_000, 1), (over.rank, Assert.Single(over.myRecordList).highscore, over.achievementCount));
        // The new season starts from nothing: 20 points are the best here, although the same song
        // has 5,000,000 in season 107.
        Assert.Equal((-1, 20, 0), (now.rank, Assert.Single(now.myRecordList).highscore, now.achievementCount));
        Assert.True(over.musicPlayCount > 100);
        Assert.Equal((-1, 0, 0), (unknown.rank, unknown.myRecordList.Length, unknown.musicPlayCount));
        Assert.Equal("ルミ", (await Get("rank/107/1001/latest_first.json"))[0].GetProperty("nickname").GetString());

        // It brings a reward, once.
        for (int i = 0; i < 2; i++)
            await Status();
        Message[] mails = Json.Read<Message[]>((await MyCall("PostBox.getMessageList")).GetProperty("result"))!;
        // The tuples are sorted by category, so the order in which the mails arrived does not
        // matter. A reward paid twice would give four rows.
        Assert.Equal([(PaymentCategory.CARD_PACK_PREMIUM, 3), (PaymentCategory.FREE_DIAMOND, 50)],
            mails.Where(static it => it.subject.EndsWith("100102036", StringComparison.Ordinal))
                .Select(static it => (it.provideItem!.Value, it.quantity!.Value)).Order());

        async Task<MyWorldRecordList> Season(int song, int season) =>
            Json.Read<MyWorldRecordList>((await MyCall("Game.getMyWorldRecords", song, season)).GetProperty("result"))!;
    }

    /// <summary>
    /// The musicID in the answer is the number of the opened stage, not of the song. Starts that
    /// should be refused are called directly, because here the code of the answer is lost.
    /// </summary>
    private async Task<int> Start(int song, int difficult) =>
        (await MyCall("Game.stageStart", song, difficult, 0, false)).GetProperty("result").GetProperty("musicID").GetInt32();

    /// <summary>
    /// With zeros for the lesser hits the play is flawless, which earns easyAllPerfect. The count
    /// goes into three places, so changing superPerfect keeps them in agreement.
    /// </summary>
    private Task<JsonElement> Complete(int stage, int score, int superPerfect = 50)
        => MyCall("Game.stageComplete", stage, score, 0, 0, 0, superPerfect, superPerfect, 0L, false, 0, 0, 0, superPerfect);

    private async Task<StageStatusResponse> Status() => Json.Read<StageStatusResponse>((await MyCall("Game.getStageStatus")).GetProperty("result"))!;
}
