using Lumora.Server;

namespace Lumora.Tests.ServerSide;

public sealed class SeasonRewardsTest : CallTest
{
    [Theory]
    [InlineData("", "")]
    [InlineData("0 1 2", "120 FREE_DIAMOND, 6 CARD_PACK_PREMIUM")]
    [InlineData("3 9 10 29 30 99", "74 FREE_DIAMOND")]
    // The tenth song is the last that counts.
    [InlineData("0 3 3 3 3 3 3 3 3 3 3 99", "230 FREE_DIAMOND, 3 CARD_PACK_PREMIUM")]
    public void Each_song_brings_what_its_place_is_worth(string places, string rewards)
    {
        Begin("2026-12-24T12:00");
        int[] all = [.. places.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(int.Parse)];
        Assert.Equal(rewards, string.Join(", ", new SeasonRanking(call, 107).RewardsFor(all).Select(static it => $"{it.Quantity} {it.Kind}")));
    }
}
