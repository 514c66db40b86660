/*
 * Checks that state stored as JSON by an earlier version is still understood: what was taken isn't
 * given again, what has come due since is given, and counters go on from where they stood.
 * ComeBack stores a player, replaces the areas of the state with the texts in Written and moves
 * the clock to the day under test. The tests then use the ordinary calls, which have to work from
 * those texts. A change to the shape of the stored state has to keep them readable. The last two
 * tests deal with leftovers of other kinds: old picture folders and a mission whose goal was
 * lowered.
 */
using Lumora.Server;

namespace Lumora.Tests.ServerSide;

/// <summary>The game was brought up to date while players had records of an earlier version.</summary>
public sealed class EarlierRecordsTest : CallTest
{
    private const string Noon = "2026-12-28T12:00";

    /// <summary>As they were written after all that the day had was taken.</summary>
    private static readonly Dictionary<string, string> Written = new()
    {
        ["mail"] = """{"Messages":[],"Offers":{},"Codes":{},"LastID":13,"LastDay":739977,"Following":2,"Links":[]}""",
        ["records"] = """
            {"Songs":[{"musicID":1002,"highscore":999999,"worldRecordHighscore":999999,
            "worldrecordUpdatedAt":1798426810522,"hardScoreGrade":8,"seasonCode":107}],
            "Months":[{"yearMonth":"202612","cards":[],"musicID":1002,"highscore":999999,"worldRecordHighscore":999999,
            "worldrecordUpdatedAt":1798426810522,"hardScoreGrade":8,"seasonCode":107}],"Month":"202612","Season":107,"Plays":{"1002":3}}
            """,
        ["attendance"] = """
            {"Calendars":{"1":{"Start":"2026-12-28","Value":{"Last":"2026-12-28","Days":1,"Taken":[1]}}},
            "Return":{"Start":"0001-01-01","Value":{"Last":"0001-01-01","Days":0,"Taken":[]}}}
            """,
        ["stage"] = """{"ID":4,"Challenge":null,"ChallengeDay":"2026-12-28"}""",
        ["arena"] = """{"Entered":{"Week":"2026-12-28","Songs":{},"Above":null},"Leader":null,"LastMic":1798426803839}""",
        ["book"] = """{"Cards":[],"Claimed":[2,1],"FavoriteGroups":[]}""",
        ["pass"] = """{"Seasons":{"11351":{"Begun":1798426803547,"Points":700,"Tier":3,"Waiting":[]}}}""",
        ["things"] = """{"Owned":{},"Tickets":[],"Memberships":[],"Points":{},"GiftsTaken":{"Lobby":1798426803547}}""",
    };

    /// <summary>The player comes back with them.</summary>
    private void ComeBack(string day)
    {
        // The order matters. Save writes the fresh state first, so it can't cover the old texts
        // later; Forget drops what is in memory, so the next access has to read the store; then
        // the old texts replace the rows of their areas.
        Begin("2026-12-28T12:00");
        call.Store.Execute("INSERT INTO player (id, created) VALUES (?1, ?2)", call.Player.Id, call.Time.Now);
        call.Player.Me.lastLogin = call.Time.Now;
        call.Save();
        call.Forget();
        foreach ((string area, string json) in Written)
            call.Store.Execute("INSERT OR REPLACE INTO state (player, area, json) VALUES (?1, ?2, ?3)", call.Player.Id, area, json);
        GoTo(day);
    }

    [Fact]
    public void What_the_day_has_brought_comes_no_second_time()
    {
        // One hour later on the same day. Each check relies on one mark in Written: ChallengeDay,
        // LastDay, the attendance of 1 day, LastMic and the Lobby entry of GiftsTaken.
        ComeBack("2026-12-28T13:00");
        Assert.Null(new Server.Calls.Game(call).getStageStatus().challenge);
        Assert.Empty(new Letters(call).Current);
        Assert.Equal(1, new Server.Calls.Attendance(call).getEventAttendanceInfo(AttendanceType.NEWBIE, 1).consecutiveCount);
        Assert.Equal(ResponseCode.ARENA_MIC_TAKEN, Assert.Throws<Refusal>(() => new ArenaLeague(call).TakeMic()).Code);
        Assert.Throws<Refusal>(() => new FreeGifts(call).Find(ADType.Lobby));
    }

    [Fact]
    public void What_a_month_a_season_and_a_long_absence_bring_still_comes()
    {
        // 35 days after the last login, in another month.
        ComeBack("2027-02-01T12:00");
        new Server.Calls.Game(call).getStageStatus();
        // The subject is a prefix followed by the code of a text. Distinct keeps the order of
        // first appearance, so this checks which letters came and in what order, but not how many
        // of each.
        Assert.Equal([100102050, 100102036], call.Player.Mail.Messages.Select(static it => int.Parse(it.subject![Message.CODE.Length..])).Distinct());
        // Has to run before IsOpen is asked, as the long absence is noticed at login.
        new SpecialDays(call).OnLogin();
        Assert.True(new ReturnGifts(call).IsOpen);
    }

    [Fact]
    public void What_was_counted_goes_on_with_the_next_one()
    {
        ComeBack("2026-12-29T12:00");
        MailTables.Letter[] following = [.. call.World.Rows<MailTables.Letter>().Where(static it => it.When == MailTables.Following)];
        // Two letters of the series were sent ("Following":2), so the next one is the third, at
        // index 2.
        Assert.Contains(new Letters(call).Current, it => it.subject == following[2].Message.subject);
        CardBookInfo book = new Server.Calls.CardBook(call).getList(call.Player.Id);
        // The claimed numbers 2 and 1 lead to 3 as the next card reward and 12 as the next theme
        // reward.
        Assert.Equal((3, 12), (book.cardRewardCode, book.themeRewardCode));
        StarPassStateInfo pass = new Server.Calls.StarPass(call).getPassStatus().Single(static it => it.premium);
        Assert.Equal((11351, 3, 700), (pass.starPassID, pass.tier, pass.experience));
        // Tier 3 was reached and its rewards were taken, so reading the old points must not put
        // them up again.
        Assert.Empty(call.Player.Pass.Seasons[11351].Waiting);
    }

    [Fact]
    public void Pictures_of_an_earlier_version_take_no_room()
    {
        string earlier = Path.Combine(GameServer.Folder, "pictures", "5");
        // Made before Begin, which is what must clear it away.
        Directory.CreateDirectory(earlier);
        Begin();
        Assert.False(Directory.Exists(earlier));
    }

    [Fact]
    public void A_goal_that_was_lowered_to_where_the_player_stood_is_reached_with_the_next_deed()
    {
        const int Songs = 1, Goal = 3;
        Begin("2026-12-28T12:00");
        MissionInfo mission = new Missions(call).List(MISSION_CATEGORY_TYPE.Daily).Single(static it => it.code == Songs);
        // Puts the mission in a state that counting alone wouldn't leave: the progress is at the
        // goal, but the status isn't ActiveReward yet.
        mission.progress = Goal;
        call.Player.Missions.Begun[mission.progressId] = new() { Info = mission };
        call.Did(Deed.SongCleared, call.World.Find<MusicData>(1001)!, Difficult.EASY);
        // The deed must set the status without counting past the goal, so the progress stays at 3
        // and doesn't become 4. The object put into Begun is the one read here.
        Assert.Equal((Goal, MISSION_RESULT_TPYE.ActiveReward), (mission.progress, mission.status));
    }
}
