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
        for (int i = 0; i < 2; i++)
            Assert.Empty(week.At(Monday.AddDays(14), it => over.AddRange(it)));
        Assert.Equal([7], over);
    }
}
