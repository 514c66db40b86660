/*
 * Follows one guest through the contents of a song over the server's calls: a mission progresses
 * when the song is cleared, its reward makes the content available, and the content is then taken.
 * The steps build on each other, so their order can't be changed. A restart in the middle shows
 * that the result was stored and not just held in memory. The private helpers wrap one call each,
 * except Clear, which needs two.
 */
using System.Text.Json;

namespace Lumora.Tests.ServerSide;

/// <summary>The pictures and movies about songs, from the song that is cleared to the one that is owned.</summary>
public class ContentsTest : ServerTest
{
    private const short Song = 1004, Free = 1, Movie = 2, Twice = 3;

    [Fact]
    public async Task A_picture_is_earned_by_playing_then_claimed_and_taken()
    {
        Authentication guest = await CreateGuest("ルミ");
        await Login(guest);
        Assert.Equal("100", await Statuses());
        // The movie can't be taken before its mission's reward has been claimed.
        Assert.Equal(ResponseCode.NOT_AVAILABLE_PRODUCT, Code(await Take(Movie)));
        MissionInfo[] missions = await Missions();
        Assert.Equal([(Movie, MISSION_RESULT_TPYE.Progress), (Twice, MISSION_RESULT_TPYE.Progress)], missions.Select(static it => (it.code, it.status)));
        Assert.Equal(ResponseCode.NOT_EXISTS_MISSION, Code(await Claim(missions[0])));

        JsonElement played = await Clear(Song);
        Assert.Equal("updateMissionProgress", played.GetProperty("invoke")[0].GetProperty("method").GetString());
        // Another song must not count: both missions still stand at 1 afterwards.
        await Clear(1005);
        missions = await Missions();
        Assert.Equal([(1, MISSION_RESULT_TPYE.ActiveReward), (1, MISSION_RESULT_TPYE.Progress)], missions.Select(static it => (it.progress, it.status)));
        // The tuple is evaluated from left to right, so the second claim meets a reward that is
        // already taken.
        Assert.Equal((Response.Succeeded, ResponseCode.NOT_EXISTS_MISSION), (Code(await Claim(missions[0])), Code(await Claim(missions[0]))));
        Assert.Equal("110", await Statuses());
        Assert.Equal((Response.Succeeded, Response.Succeeded), (Code(await Take(Movie)), Code(await Take(Free))));

        await Restart(new());
        await Login(guest);
        Assert.Equal("220", await Statuses());
        Assert.Equal(MISSION_RESULT_TPYE.Complete, (await Missions())[0].status);
    }

    /// <summary>
    /// One digit for each of the first three contents, in the order Free, Movie, Twice. A 0 isn't
    /// available yet, a 1 can be taken and a 2 is taken: "100" at first, "110" after the claim,
    /// "220" once both are taken.
    /// </summary>
    private async Task<string> Statuses() => string.Concat((await MyCall("Account.getUserMusicContentsStatus")).GetProperty("result").EnumerateArray().Take(3)
        .Select(static it => it.GetProperty("status").GetInt32()));

    private async Task<MissionInfo[]> Missions() =>
        Json.Read<MissionInfo[]>((await MyCall("Mission.getContentMissionList", $"[{Free},{Movie},{Twice}]")).GetProperty("result"))!;

    private Task<JsonElement> Claim(MissionInfo mission) => MyCall("Mission.getMissionReward", mission.progressId);

    private Task<JsonElement> Take(short content) => MyCall("Account.unlockUserMusicContents", content, 1);

    private async Task<JsonElement> Clear(short song)
    {
        // The musicID in the answer is the number of the begun stage, not the song, and
        // stageComplete has to be given that number.
        int stage = (await MyCall("Game.stageStart", song, 0, 0, false)).GetProperty("result").GetProperty("musicID").GetInt32();
        return await MyCall("Game.stageComplete", stage, 1000, 0, 0, 0, 50, 50, 0L, false, 0, 0, 0, 50);
    }
}
