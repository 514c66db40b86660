/*
 * Checks that the rankings are filled with invented players who stay the same after a restart and
 * whom the game can find like others.
 */
using System.Text.Json;
using Lumora.Server;

namespace Lumora.Tests.ServerSide;

public class PopulationTest : ServerTest
{
    [Fact]
    public async Task Invented_players_fill_the_rankings_and_are_the_same_at_every_start()
    {
        // Both starts get the same moment, so that a difference could come only from the restart.
        ServerOptions moment = new() { Clock = DateTimeOffset.Parse("2026-12-24T12:00+09:00") };
        await Restart(moment);
        JsonElement before = await Get("rank/107/1001/latest.json");
        int[] scores = [.. before.EnumerateArray().Select(static it => it.GetProperty("highscore").GetInt32())];
        Assert.InRange(scores.Length, 50, 150);
        Assert.Equal(scores.OrderDescending(), scores);
        // The second list holds just the best entry of the first.
        Assert.Equal(before[0].ToString(), Assert.Single((await Get("rank/107/1001/latest_first.json")).EnumerateArray()).ToString());
        await Restart(moment);
        Assert.Equal(before.ToString(), (await Get("rank/107/1001/latest.json")).ToString());
        Assert.NotEqual(before.ToString(), (await Get("rank/107/1002/latest.json")).ToString());

        string name = before[0].GetProperty("nickname").GetString()!;
        await Login(await CreateGuest("ルミ"));
        // Two characters of the name are enough to find its owner, and the whole name is refused
        // to a new player.
        Assert.Contains(name, (await MyCall("Account.searchUser", name[..2])).ToString());
        Assert.Equal(ResponseCode.DUPLICATE_NICKNAME, Code(await MyCall("Account.isValidNickname", name)));
    }
}
