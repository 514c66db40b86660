/*
 * Checks when a free gift may be taken again, with the clock moved forwards and backwards between
 * the tries. Take turns the one expected refusal into false and lets any other error fail the
 * test.
 */
using Lumora.Server;

namespace Lumora.Tests.ServerSide;

public class FreeGiftsTest : CallTest
{
    private bool Take(ADType place, string time)
    {
        GoTo(time);
        try
        {
            new Server.Calls.Promotion(call).provideAdminReward(place);
            return true;
        }
        catch (Refusal refusal) when (refusal.Code == ResponseCode.NOT_AVAILABLE_PRODUCT)
        {
            return false;
        }
    }

    [Theory]
    [InlineData(ADType.NormalCardPack, "2026-12-23T23:59", "2026-12-24T00:00")]
    [InlineData(ADType.Lobby, "2026-12-24T02:59", "2026-12-24T03:01")]
    public void A_gift_comes_again_after_its_hours_and_that_of_a_day_at_midnight(ADType place, string early, string due)
    {
        Begin("2026-12-23T12:00");
        // Taken at 19:00, the gift of the lobby is refused at 02:59 and given at 03:01, eight
        // hours on; the card pack waits for midnight alone.
        Assert.True(Take(place, "2026-12-23T19:00"));
        Assert.False(Take(place, early));
        Assert.True(Take(place, due));
        // The game adds the hours itself.
        Assert.Equal(ServerTime.Start(call.Time.Today) + (place == ADType.Lobby ? 3 * 3_600_000 : 0),
            new FreeGifts(call).All.Single(it => it.code == (short)place).dateTime, 100_000.0);

        // The clock goes back by minutes.
        Assert.False(Take(place, early));

        // The clock was a year ahead for a while.
        Assert.True(Take(place, "2027-12-24T03:00"));
        // A stamp from 2027 must not bar the gift for a year: it is refused now, but given on the
        // next day.
        Assert.False(Take(place, "2026-12-24T03:02"));
        Assert.True(Take(place, "2026-12-25T03:00"));
    }
}
