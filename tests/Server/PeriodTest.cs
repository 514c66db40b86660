/*
 * Checks how weeks, days and waiting times behave when the clock jumps. Period.At returns the
 * content of the week asked for and can hand a finished one to a callback; Period.Turn tells
 * whether a day begins; Moments.Last finds when something was last done. All three remember what
 * they have seen, so the steps within a test depend on their order.
 */
using Lumora.Server;

namespace Lumora.Tests.ServerSide;

public class PeriodTest
{
    private static readonly DateOnly Monday = new(2026, 12, 21);

    /// <summary>Also across a login: the state is saved and read in between.</summary>
    [Fact]
    public void A_week_that_is_over_is_handed_over_once_and_the_next_begins_empty()
    {
        List<int> over = [];
        Period<List<int>> week = new();
        week.At(Monday, it => over.AddRange(it)).Add(7);
        Assert.Equal([7], week.At(Monday, it => over.AddRange(it)));
        week = Json.Read<Period<List<int>>>(Json.Write(week))!;
        // Two weeks on, asked twice: the second time must not hand the 7 over again.
        for (int i = 0; i < 2; i++)
            Assert.Empty(week.At(Monday.AddDays(14), it => over.AddRange(it)));
        Assert.Equal([7], over);
    }

    /// <summary>Days by their numbers; those that begin are marked.</summary>
    [Theory]
    [InlineData("5! 4 3 5 6!")]
    [InlineData("5! 370! 5 6! 370 7! 8!")]
    [InlineData("5! 370! 371! 372! 373! 374! 10 11! 12!")]
    public void A_clock_that_goes_back_brings_nothing_and_one_that_was_ahead_stops_nothing(string days)
    {
        List<int> seen = [];
        // In "5! 370! 5 6! 370 7! 8!" the clock runs ahead to 370 and returns: 5 is known, yet 6
        // begins although it is below 370.
        Assert.Equal(days, string.Join(' ', days.Replace("!", "").Split(' ').Select(day => Period.Turn(seen, int.Parse(day), out _) ? $"{day}!" : day)));
    }

    [Fact]
    public void What_comes_again_after_a_while_waits_for_no_clock_that_was_ahead()
    {
        Moments taken = new() { Times = [10 * ServerTime.Day, 20 * ServerTime.Day] };
        // What lies no more than a day ahead was done.
        foreach ((int now, int last) in new[] { (9, 10), (20, 20), (5, 5), (6, 5) })
            Assert.Equal(last, taken.Last(now * ServerTime.Day) / ServerTime.Day);
    }

    [Fact]
    public void A_week_is_found_again_as_it_was_when_the_clock_was_wrong()
    {
        Period<List<int>> week = new();
        week.At(Monday).Add(7);
        // 364 days are 52 weeks, so this is a Monday too; it finds an empty week, and going back
        // finds the 7 again, even a week too early.
        foreach (int days in (int[])[364, 0, -7, 0])
        {
            List<int> found = week.At(Monday.AddDays(days));
            Assert.Equal(days > 0 ? [] : [7], found);
            week = Json.Read<Period<List<int>>>(Json.Write(week))!;
        }
        Assert.Empty(week.At(Monday.AddDays(7)));
    }
}
