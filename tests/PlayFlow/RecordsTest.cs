/*
 * Checks the rules for a player's records, grades, challenge tries and chosen song, straight on
 * the static state of GameControl without playing anything. The constructor synchronises the time,
 * logs a player in and sets the listed month to the current one, on which best scores depend.
 * Finish then stands for the end of a play.
 */
namespace Lumora.Tests.PlayFlow;

public class RecordsTest : EngineTest
{
    private const short Song = 9;

    public RecordsTest()
    {
        TimeControl.Sync(new DateTimeOffset(Clock.UtcNow).ToUnixTimeMilliseconds());
        UserControl.Open(new() { objectID = 5 });
        GameControl.MyRecordListingTime = TimeControl.CurrentTime;
    }

    private static bool Finish(int score, long time, Difficult difficult = Difficult.NORMAL, int stars = 1, bool isAllSuper = false)
    {
        // The grade goes into the one slot of its difficulty; null in the others means they were
        // not played.
        ScoreGrade? grade = GameControl.ToScoreGrade(stars, difficult);
        return GameControl.SetRecord_ForClient(Song, score, time, difficult == Difficult.EASY ? grade : null, difficult == Difficult.NORMAL ? grade : null,
            difficult == Difficult.HARD ? grade : null, isAllSuper);
    }

    [Fact]
    public void A_record_only_ever_gets_better()
    {
        Assert.True(Finish(0, 100));
        // No better score, so the answer is false and the time stays 100, yet the three stars are
        // kept.
        Assert.False(Finish(0, 200, stars: 3));
        Assert.Equal((3, 100L), (GameControl.GetMusicStarCount(Song, Difficult.NORMAL), GameControl.GetRecord(Song)!.updatedAt));
        // A better score with an older time: the record's time must still move forward, so it
        // becomes 100 + 1 = 101. The three stars outlast the one.
        Assert.True(Finish(500, 50, stars: 1, isAllSuper: true));
        Assert.Equal((500, 101L, 3),
            (GameControl.GetRecord(Song)!.highscore, GameControl.GetRecord(Song)!.updatedAt, GameControl.GetMusicStarCount(Song, Difficult.NORMAL)));
        Assert.False(Finish(400, 300));
        Assert.True(GameControl.GetRecord(Song)!.normalAllPerfect);

        // Outside the month that is listed, a better play counts without a best score.
        GameControl.MyRecordListingTime = DateTime.MinValue;
        Assert.True(Finish(600, 400));
        Assert.Equal(0, GameControl.GetRecord(Song)!.highscore);
    }

    [Fact]
    public void Harder_grades_clear_easier_ones()
    {
        MusicControl.Data locked = new(new() { code = Song, isLocked = true });
        Assert.False(GameControl.IsCleared(locked, Difficult.EASY));
        // Two stars on HARD clear EASY even for a locked song and count as a NORMAL grade, unless
        // the grade of exactly that difficulty is asked for.
        Finish(1, 1, Difficult.HARD, 2);
        Assert.Equal((true, true, false), (GameControl.IsCleared(locked, Difficult.EASY), GameControl.ContainsGrade(Song, Difficult.NORMAL),
            GameControl.ContainsGradeByDifficult(Song, Difficult.NORMAL, false)));
        Assert.Equal((2, 2), ((int)GameControl.GetRecordStarCount(GameControl.GetRecord(Song)), GameControl.GetMusicStarCount(Song, Difficult.HARD)));
        GameControl.StageFailed(Song, Difficult.NORMAL);
        GameControl.StageFailed(Song, Difficult.NORMAL);
        GameControl.StageFailed(Song, Difficult.HARD);
        // NORMAL has no grade of its own and counts both failures; HARD already has one, and its
        // failure leaves the count at 0.
        Assert.Equal((2, 0), (GameControl.GetStageFailedCount(Song, Difficult.NORMAL), GameControl.GetStageFailedCount(Song, Difficult.HARD)));
    }

    [Fact]
    public void A_challenge_gives_three_tries()
    {
        MusicControl.Data music = new(new() { code = Song });
        GameControl.SelectedMusicCode = Song;
        GameControl.SelectedDifficult = Difficult.HARD;
        // Two tries remaining in the answer mean three before it. The goal of 700 applies to HARD
        // alone; -1 stands for no goal.
        GameControl.ChallengeMission.SetResult(new() { musicID = Song, difficult = 2, achieveReference = 700, remainingCount = 2 });
        Assert.Equal((3, 700, -1),
            (GameControl.ChallengeMission.BeforeCount, GameControl.GetGoalsValue(music, Difficult.HARD), GameControl.GetGoalsValue(music, Difficult.EASY)));
        // These two calls together use up one try, in this order. The first round leaves 1, the
        // second none, and with it the goal disappears.
        GameControl.ChallengeMission.CheckMissionNotServer();
        GameControl.ChallengeMission.CheckMissionStateClear();
        Assert.Equal(1, GameControl.ChallengeMission.TryCount);
        GameControl.ChallengeMission.CheckMissionNotServer();
        GameControl.ChallengeMission.CheckMissionStateClear();
        Assert.Equal(-1, GameControl.GetGoalsValue(music, Difficult.HARD));
    }

    [Fact]
    public void A_bonus_play_stands_in_front_of_what_was_chosen()
    {
        GameControl.SelectedMusicCode = Song;
        GameControl.SelectedDifficult = Difficult.NORMAL;
        // The bonus play covers the player's choice without overwriting it, so setting it to null
        // brings the choice back.
        GameControl.SelectedHiddenGame = new(new() { musicCode = 3, forceDifficult = Difficult.HARD });
        Assert.Equal(((short)3, Difficult.HARD), (GameControl.SelectedMusicCode, GameControl.SelectedDifficult));
        GameControl.SelectedHiddenGame = null;
        Assert.Equal((Song, Difficult.NORMAL), (GameControl.SelectedMusicCode, GameControl.SelectedDifficult));

        GameControl.LeagueMode = GameControl.LEAGUE_TYPE.Arena;
        Assert.True(GameControl.IsArenaLeague);
        // The league setting alone is not enough: auto sync switches the arena off while
        // LeagueMode stays as it was.
        GameControl.PlayMode = GameControl.PLAYMODE_TYPE.AutoSync;
        Assert.False(GameControl.IsArenaLeague);
        GameControl.BluetoothEarphonesDelayTime = -1;
        Assert.Equal((0f, 0L), (GameControl.BluetoothEarphonesDelayTime, GameControl.PlayTime));
    }
}
