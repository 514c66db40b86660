using Lumora.Server;

namespace Lumora.Tests.ServerSide;

/// <summary>What each deed counts for.</summary>
public sealed class DeedsTest : CallTest
{
    private const short OfDay = 2, OfWeek = 102;

    // A day that asks for upgrades, not for packs.
    public DeedsTest() => Begin("2026-12-25T12:00");

    private string Counts => string.Join(' ', new Server.Calls.Mission(call).getMissionList().Where(static it =>
        it.progress > 0).Select(static it => $"{it.code}:{it.progress}{(it.status == MISSION_RESULT_TPYE.ActiveReward ? "!" : "")}"));

    /// <summary>The group whose songs a mission asks for now.</summary>
    private int GroupOf(short mission) =>
        new Server.Calls.Mission(call).getMissionList().Single(it => it.code == mission).conditionScript!.Value.GetProperty("group").GetInt32();

    private void Clear(int group, Difficult difficulty = Difficult.EASY) =>
        call.Did(Deed.SongCleared, call.World.Rows<MusicData>().First(it => it.group == group), difficulty);

    [Fact]
    public void A_deed_counts_for_every_mission_that_asks_for_it()
    {
        Clear(GroupOf(OfDay));
        Assert.Equal("1:1 2:1! 5:1 101:1 106:1", Counts);
        Clear(GroupOf(OfWeek));
        Clear(GroupOf(OfWeek), Difficult.HARD);
        Assert.Equal("1:3! 2:1! 5:2 101:3 102:1 106:2", Counts);

        // The last one of the day is done with the others, and doesn't count itself.
        call.Did(Deed.CardUpgraded, 5);
        call.Did(Deed.LumoraLeaguePlayed);
        Assert.Equal("1:3! 2:1! 3:2! 4:1! 5:4! 101:3 102:1 103:5 105:1 106:5", Counts);
        call.Did(Deed.PackOpened);
        call.Did(Deed.GiftTaken);
        Assert.EndsWith("103:5 104:1 105:1 106:5", Counts);
        // Each is told once for each call, and the last time as it stands.
        Assert.All(call.Pushes.Where(static it => it.method == "updateMissionProgress"),
            static it => Assert.Distinct(it.paramz!.Cast<MissionInfo>().Select(static info => info.progressId)));
    }
}
