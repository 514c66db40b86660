/*
 * Follows missions through the real calls of the server: songs are played, progress is told,
 * rewards are claimed or mailed. Time passes by Restart with another clock, after which the same
 * guest logs in again, so whatever a test expects later must have been saved. A mission day begins
 * at two in the morning, not at midnight. Clear plays one song and returns the missions told of in
 * the answer, Find and OfEvents ask for the lists, and Stand reduces a mission to progress and
 * status for comparing.
 */
using System.Text.Json;
using Lumora.Server;

namespace Lumora.Tests.ServerSide;

/// <summary>Missions from the deed to the reward.</summary>
public class MissionsTest : ServerTest
{
    /// <summary>
    /// Codes of the missions looked at: songs of a day, songs of a given group, songs of a week.
    /// </summary>
    private const short Songs = 1, SongsOfGroup = 2, SongsOfWeek = 101;
    /// <summary>
    /// The song that Clear plays, and the group it belongs to; the group mission moves only on days
    /// that ask for this group.
    /// </summary>
    private const int Song = 1001, GroupOfSong = 18;

    [Fact]
    public async Task A_mission_pays_once_and_begins_anew_at_two_in_the_morning()
    {
        await Restart(new() { Clock = ServerTime.Parse("2026-12-24T20:00") });
        Authentication guest = await CreateGuest("ルミ");
        await Login(guest);
        // Nothing has been played yet, so the mission cannot be claimed although its progressId is
        // known.
        Assert.Equal(ResponseCode.NOT_EXISTS_MISSION, Code(await Claim((await Find(Songs)).progressId)));
        // The first two songs give 1 and 2 in progress; the third, below, makes the reward ready.
        for (int i = 1; i < 3; i++)
            Assert.Equal((i, MISSION_RESULT_TPYE.Progress), Stand((await Clear()).Single(static it => it.code == Songs)));
        MissionInfo done = (await Clear()).Single(static it => it.code == Songs);
        Assert.Equal((3, MISSION_RESULT_TPYE.ActiveReward), Stand(done));
        // The same three songs count for the week too, which is not done with them.
        Assert.Equal((3, MISSION_RESULT_TPYE.Progress), Stand(await Find(SongsOfWeek)));

        JsonElement claimed = await Claim(done.progressId);
        // The pattern "is var given" matches whatever it gets and serves to name the value, so
        // that both of its fields can be compared in one expression.
        Assert.Equal((PaymentCategory.FREE_DIAMOND, 3),
            Json.Read<RecentProvide>(claimed.GetProperty("result").GetProperty("reward")[0]) is var given ? (given!.item, given.quantity) : default);
        // The answer to the claim itself carries the new status, so the game need not ask for the
        // list again.
        Assert.Equal(MISSION_RESULT_TPYE.Complete, Assert.Single(Told(claimed)).status);
        Assert.Equal(ResponseCode.NOT_EXISTS_MISSION, Code(await Claim(done.progressId)));

        await Restart(new() { Clock = ServerTime.Parse("2026-12-25T01:30") });
        await Login(guest);
        // At 01:30 it is still the mission day of the 24th, so the paid mission stays complete.
        Assert.Equal(MISSION_RESULT_TPYE.Complete, (await Find(Songs)).status);
        await Restart(new() { Clock = ServerTime.Parse("2026-12-25T02:00") });
        await Login(guest);
        Assert.Equal((0, MISSION_RESULT_TPYE.Progress), Stand(await Find(Songs)));
        // The day has turned but the week has not: the 25th is a Friday.
        Assert.Equal((3, MISSION_RESULT_TPYE.Progress), Stand(await Find(SongsOfWeek)));
    }

    [Fact]
    public async Task What_was_done_and_never_claimed_comes_by_mail()
    {
        await Restart(new() { Clock = ServerTime.Parse("2026-12-24T20:00") });
        Authentication guest = await CreateGuest("ルミ");
        await Login(guest);
        // The progressId belongs to this day's mission and is kept to claim it after the day has
        // changed.
        int yesterday = (await ClearThree()).progressId;
        await Restart(new() { Clock = ServerTime.Parse("2026-12-25T02:00") });
        await Login(guest);

        // The popup was open when the day changed: the claim still counts.
        Assert.Equal(Response.Succeeded, Code(await Claim(yesterday)));
        await ClearThree();
        await Restart(new() { Clock = ServerTime.Parse("2026-12-28T12:00") });
        await Login(guest);
        // Asked twice, because the second look must not send the letter again.
        for (int i = 0; i < 2; i++)
            await Find(Songs);
        // Two days were completed but one letter is expected: the first was claimed late, by hand,
        // and the second was left until the 28th.
        Message[] mails = Json.Read<Message[]>((await MyCall("PostBox.getMessageList")).GetProperty("result"))!;
        Assert.Single(mails, static it => it is { provideItem: PaymentCategory.FREE_DIAMOND, quantity: 3 }
            && it.subject.EndsWith("70005107", StringComparison.Ordinal));

        async Task<MissionInfo> ClearThree()
        {
            for (int i = 0; i < 2; i++)
                await Clear();
            // The third song must be the one that completes the mission, so this needs a day on
            // which none was played yet.
            return (await Clear()).Single(static it => it is { code: Songs, status: MISSION_RESULT_TPYE.ActiveReward });
        }
    }

    [Fact]
    public async Task Each_day_asks_for_songs_of_another_group()
    {
        await Restart(new() { Clock = ServerTime.Parse("2026-12-24T20:00") });
        Authentication guest = await CreateGuest("ルミ");
        List<int> groups = [];
        for (int day = 25; day <= 31; day++)
        {
            await Restart(new() { Clock = ServerTime.Parse($"2026-12-{day}T20:00") });
            await Login(guest);
            groups.Add((await Find(SongsOfGroup)).conditionScript!.Value.GetProperty("group").GetInt32());
            // Playing the song is told as progress of the group mission exactly when that day's
            // group is 18.
            Assert.Equal(groups[^1] == GroupOfSong, (await Clear()).Any(static it => it.code == SongsOfGroup));
        }
        // Without such a day among the seven, the check in the loop would never have seen the song
        // count.
        Assert.Contains(GroupOfSong, groups);
        // Pairs each day with the next, which gives six pairs; a group may return later, but not
        // on the following day.
        Assert.All(groups.Zip(groups.Skip(1)), static it => Assert.NotEqual(it.First, it.Second));
    }

    [Fact]
    public async Task New_players_and_those_who_come_back_have_missions_for_each_of_their_first_days()
    {
        await Restart(new() { Clock = ServerTime.Parse("2026-12-24T20:00") });
        Authentication guest = await CreateGuest("ルミ");
        // The rows must stay in order of time, since each logs in the same guest and the gap
        // before a login decides about coming back. The first days run out 14 days after the
        // account began, between 19:00 and 20:01 on 7 January. On 20 February at 01:00 the mission
        // day is still the 19th, so noon on the 21st is already the third day.
        foreach ((string time, MISSION_CATEGORY_TYPE category, int days) in new[]
        {
            ("2026-12-24T20:00", MISSION_CATEGORY_TYPE.Newbie, 1),
            ("2026-12-25T01:59", MISSION_CATEGORY_TYPE.Newbie, 1),
            ("2026-12-25T02:00", MISSION_CATEGORY_TYPE.Newbie, 2),
            ("2027-01-07T19:00", MISSION_CATEGORY_TYPE.Newbie, 7),
            ("2027-01-07T20:01", MISSION_CATEGORY_TYPE.Newbie, 0),
            ("2027-02-20T01:00", MISSION_CATEGORY_TYPE.Comeback, 1),
            ("2027-02-21T12:00", MISSION_CATEGORY_TYPE.Comeback, 3),
        })
        {
            await Restart(new() { Clock = ServerTime.Parse(time) });
            await Login(guest);
            ILookup<MISSION_CATEGORY_TYPE, MissionInfo> missions = (await OfEvents()).ToLookup(static it => it.category);
            Assert.NotEmpty(missions[MISSION_CATEGORY_TYPE.Event]);
            // Counts the days that have a mission in progress, groupCode being the number of the
            // day. The time stands on both sides so that a failure shows its row.
            Assert.Equal((time, days),
                (time, missions[category].Where(static it => it.status == MISSION_RESULT_TPYE.Progress).Select(static it => it.groupCode).Distinct().Count()));
        }
    }

    [Fact]
    public async Task The_last_mission_of_an_event_counts_the_others_and_no_day_ahead()
    {
        await Restart(new() { Clock = ServerTime.Parse("2026-12-24T20:00") });
        await Login(await CreateGuest("ルミ"));
        await Clear();
        MissionInfo[] missions = await OfEvents();
        Assert.DoesNotContain(missions, static it => it is { category: MISSION_CATEGORY_TYPE.Newbie, groupCode: > 1, progress: > 0 });
        MissionInfo[] running = Array.FindAll(missions, static it => it.category == MISSION_CATEGORY_TYPE.Event);
        // The list ends with the mission that counts the others: its progress equals the number of
        // those whose reward is ready.
        Assert.Equal(running.Count(static it => it.status == MISSION_RESULT_TPYE.ActiveReward), running[^1].progress);
        // More than one, or the comparison above would prove little.
        Assert.True(running[^1].progress > 1);
    }

    [Fact]
    public async Task The_last_mission_of_the_first_days_opens_late_and_counts_all_that_was_done_before()
    {
        await Restart(new() { Clock = ServerTime.Parse("2026-12-24T20:00") });
        Authentication guest = await CreateGuest("ルミ");
        // The account began on the 24th, so the 29th is its sixth day, one short of the last
        // mission.
        await Restart(new() { Clock = ServerTime.Parse("2026-12-29T20:00") });
        await Login(guest);
        for (int i = 0; i < 5; i++)
            await Clear();
        int done = (await OfEvents()).Count(static it => it is { category: MISSION_CATEGORY_TYPE.Newbie, status: MISSION_RESULT_TPYE.ActiveReward });
        // Still locked, and its progress shows 0 although others are already done.
        Assert.Equal((0, MISSION_RESULT_TPYE.Lock), Stand((await OfEvents()).Last(static it => it.category == MISSION_CATEGORY_TYPE.Newbie)));
        Assert.True(done > 2);

        await Restart(new() { Clock = ServerTime.Parse("2026-12-30T20:00") });
        // The next list must be the first one asked for after this login, for that answer carries
        // the news; OfEvents here would use it up.
        await Login(guest);
        // Both missions of the seventh day are new, and told of once.
        Assert.Equal([(7, 0), (7, done)], Told(await MyCall("Mission.getEventMissionList")).Select(static it => ((int)it.groupCode, it.progress)));
        Assert.Empty(Told(await MyCall("Mission.getEventMissionList")));
        Assert.Equal((done, MISSION_RESULT_TPYE.Progress), Stand((await OfEvents()).Last(static it => it.category == MISSION_CATEGORY_TYPE.Newbie)));
    }

    private async Task<MissionInfo[]> OfEvents() => Json.Read<MissionInfo[]>((await MyCall("Mission.getEventMissionList")).GetProperty("result"))!;

    private static (int, MISSION_RESULT_TPYE) Stand(MissionInfo mission) => (mission.progress, mission.status);

    /// <summary>
    /// Single throws when the code is missing or comes twice, so a list with doubled missions fails
    /// here.
    /// </summary>
    private async Task<MissionInfo> Find(short code) =>
        Json.Read<MissionInfo[]>((await MyCall("Mission.getMissionList")).GetProperty("result"))!.Single(it => it.code == code);

    /// <summary>
    /// Returns the whole answer, refusals included, so that callers can read the code, the reward
    /// or the news from it.
    /// </summary>
    private Task<JsonElement> Claim(int mission) => MyCall("Mission.getMissionReward", mission);

    /// <summary>Plays a song.</summary>
    /// <returns>The missions that the game hears of.</returns>
    private async Task<MissionInfo[]> Clear()
    {
        // The musicID in the answer names this play, not the song, and has to be handed back on
        // completion.
        int stage = (await MyCall("Game.stageStart", Song, 0, 0, false)).GetProperty("result").GetProperty("musicID").GetInt32();
        return Told(await MyCall("Game.stageComplete", stage, 1000, 0, 0, 0, 50, 50, 0L, false, 0, 0, 0, 50));
    }

    /// <summary>
    /// Gathers the missions from all updateMissionProgress entries in the order in which they were
    /// sent; without one the result is empty.
    /// </summary>
    private static MissionInfo[] Told(JsonElement answer) =>
    [
        .. answer.GetProperty("invoke").EnumerateArray().Where(static it => it.GetProperty("method").GetString() == "updateMissionProgress")
            .SelectMany(static it => it.GetProperty("params").EnumerateArray()).Select(static it => Json.Read<MissionInfo>(it)!),
    ];
}
