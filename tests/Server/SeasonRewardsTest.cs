/*
 * Checks SeasonRanking in two ways: what a list of song places is worth in rewards, and how the
 * ranking of a new song grows as days pass.
 */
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
        // Dropping empty entries turns "" into no places at all, where int.Parse would throw.
        int[] all = [.. places.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(int.Parse)];
        Assert.Equal(rewards, string.Join(", ", new SeasonRanking(call, 107).RewardsFor(all).Select(static it => $"{it.Quantity} {it.Kind}")));
    }

    [Fact]
    public void The_ranking_of_a_new_song_fills_with_the_days()
    {
        const short New = 1013, Season = 107;
        Begin("2026-12-25T12:00");
        // A function, not a value, because the ranking is read again after GoTo.
        long[] FindTimes() => [.. new SeasonRanking(call, Season).All(New).Select(static it => it.updatedAt)];
        long[] first = FindTimes();
        Assert.All(first, it => Assert.InRange(it, ServerTime.Start(call.Time.Today), call.Time.Now));
        Assert.Distinct(first);
        GoTo("2026-12-28T12:00");
        // Three days later at least 20 more entries must stand there, but no more than 150
        // altogether.
        Assert.InRange(FindTimes().Length, first.Length + 20, 150);
        Assert.InRange(first.Length, 1, 50);
    }
}
