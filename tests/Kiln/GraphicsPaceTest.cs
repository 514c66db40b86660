namespace Lumora.Tests.Kiln;

public class GraphicsPaceTest
{
    /// <summary>
    /// A display shows a picture only at its refreshes. Where these fit the engine's rate, every frame must last
    /// equally long; where they don't, the number of frames must still come out right.
    /// </summary>
    [Theory]
    [InlineData(60, true, 60)]
    [InlineData(59.94, true, 59.94)]
    [InlineData(60.3, true, 60.3)]
    [InlineData(119.88, true, 59.94)]
    [InlineData(144, true, 60)]
    [InlineData(75, true, 60)]
    [InlineData(60, false, 60)]
    public void Frames_come_steadily_on_every_display(double refreshRate, bool holdsBack, double expectedRate)
    {
        Pace pace = new();
        int refreshes = Math.Max(1, Pace.RefreshesAFrame((float)refreshRate));
        double period = refreshes / refreshRate, now = 100;
        Random random = new(1);
        List<double> shown = [];
        while (now < 160)
        {
            // Two to six milliseconds of work, then the picture waits for the display.
            now += 0.002 + random.NextDouble() * 0.004;
            if (holdsBack)
                now = Math.Ceiling(now / period) * period;
            shown.Add(now);
            now += pace.TimeToNextFrame(now, (float)refreshRate);
        }
        Assert.Equal(expectedRate, (shown.Count - 1) / (shown[^1] - shown[0]), 0.05);
        // The first second may serve to find the rhythm.
        if (holdsBack && expectedRate == refreshRate / refreshes)
            Assert.All(shown.Zip(shown.Skip(1)).Skip(60), pair => Assert.Equal(period, pair.Second - pair.First, 1e-6));
    }

    /// <summary>Refreshes that a picture waits for, and how many of them the display still has a second.</summary>
    [Theory]
    [InlineData(1, 60, false)]
    [InlineData(2, 120, false)]
    [InlineData(2, 60, true)]
    [InlineData(4, 60, true)]
    public void A_display_that_has_become_slower_is_noticed(int refreshes, double refreshRate, bool isNoticed)
    {
        Pace pace = new();
        Assert.Equal(isNoticed, Enumerable.Range(0, 200).Any(i => pace.IsHeldBack(100 + i * refreshes / refreshRate)));
    }

    [Fact]
    public void A_hitch_is_made_up_for_only_a_little()
    {
        Pace pace = new();
        double now = 100;
        for (int i = 0; i < 10; i++)
            now += pace.TimeToNextFrame(now, 0);
        now += 2;
        int hurried = 0;
        while (pace.TimeToNextFrame(now, 0) <= 0)
            hurried++;
        Assert.InRange(hurried, 1, 6);
    }

    /// <summary>Milliseconds that a picture takes, and what must come of it a second.</summary>
    [Theory]
    [InlineData(4, false, 60, 60)]
    [InlineData(4, true, 60, 20)]
    [InlineData(25, false, 60, 38)]
    [InlineData(60, false, 60, 15)]
    [InlineData(60, true, 60, 15)]
    [InlineData(160, false, 30, 6)]
    public void A_slow_machine_draws_fewer_pictures_of_a_game_at_full_speed(int cost, bool isCalm, double frames, double pictures)
    {
        Pace pace = new();
        double now = 100;
        int stepped = 0, drawn = 0;
        for (; now < 160; stepped++)
        {
            bool isDrawn = pace.DrawsNextFrame(now, isCalm);
            drawn += isDrawn ? 1 : 0;
            now += isDrawn ? cost / 1000.0 : 0.0005;
            now += pace.TimeToNextFrame(now, 0);
        }
        Assert.Equal(frames, stepped / 60.0, 1.0);
        Assert.Equal(pictures, drawn / 60.0, 2.0);
    }
}
