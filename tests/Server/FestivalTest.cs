/*
 * Checks the weekly item event by playing songs through Stages and opening boxes through
 * Promotion. Begin and GoTo set the clock, and the expectations are running totals, so the order
 * of the lines matters: what a song or box leaves behind in items, diamonds and opened boxes is
 * the start for the next step.
 */
using Lumora.Server;

namespace Lumora.Tests.ServerSide;

/// <summary>The event in which songs bring items, from Monday to Monday.</summary>
public sealed class FestivalTest : CallTest
{
    private Server.Calls.Promotion Promotion => new(call);

    /// <summary>
    /// The answer follows the test's clock, and Single demands exactly one such event at that
    /// moment. Last week's code must be kept in a variable before the clock moves on.
    /// </summary>
    private short Running => call.World.Current<EventManagementData>().Single(static it => it.eventType == EventManagementType.COLLECT).eventCode;

    private CollectEventInfo Now => Promotion.getCollectEventInfo(Running);

    private PlayGotcha Open(CollectEventBoxOpenType type) => Promotion.playGotcha(Running, type);

    private int Refusal(CollectEventBoxOpenType type) => Assert.Throws<Refusal>(() => Open(type)).Code;

    /// <summary>
    /// Gives the player's total after the song, not what this song brought.
    /// </summary>
    private int Play(int items, Difficult difficult = Difficult.HARD)
    {
        Stages stages = new(call);
        stages.Open(StageKind.Song, 1001, difficult);
        return stages.Collect(items);
    }

    [Fact]
    public void Songs_bring_items_until_the_last_day_which_is_for_boxes_alone()
    {
        Begin("2026-12-21T00:00");
        // An easy song stops at 30 and a hard one at 100, so asking for 500 twice gives 30 and
        // then 130. A negative count adds nothing, and 40 more make 170.
        Assert.Equal((30, 130, 130, 170), (Play(500, Difficult.EASY), Play(500), Play(-5), Play(40)));
        short first = Running;

        // A song that began in time still counts.
        GoTo("2026-12-27T00:01");
        // Two minutes before 00:01 is still the day before, so these 10 count, while the 100 of
        // the song opened after them do not.
        call.Player.Stage.StartedAt = call.Time.Now - 120_000;
        Assert.Equal((180, 180), (new Stages(call).Collect(10), Play(100)));
        // A box takes 100 of the 180, and the 80 left do not pay for a second.
        Assert.Equal(80, Open(CollectEventBoxOpenType.GeneralBox).ticketCount);
        Assert.Equal(ResponseCode.NOT_AVAILABLE_PRODUCT, Refusal(CollectEventBoxOpenType.GeneralBox));

        GoTo("2026-12-28T00:00");
        Assert.Equal(ResponseCode.COLLECTIONEVENT_REWARD_TIMEEND,
            Assert.Throws<Refusal>(() => Promotion.playGotcha(first, CollectEventBoxOpenType.PremiumBoxFree)).Code);
        Assert.Equal((0, 0, null), (Now.ticketCount, Now.premiumBoxOpenCount, Now.premiumBoxLastOpenTime));
        Assert.Equal(7, Play(7));
    }

    [Fact]
    public void A_premium_box_is_free_every_few_hours_and_only_so_many_are_opened_a_day()
    {
        // A ticket, and after it rhythm points.
        Begin("2026-12-22T12:00", new Dice(-1, 0));
        (call.Player.Me.diamond, call.Player.Me.freeDiamond) = (0, 25);
        Assert.Equal(PaymentCategory.SELECT_CARD, Assert.Single(Open(CollectEventBoxOpenType.PremiumBoxFree).receiveItem).item);
        Assert.Equal(ResponseCode.NOT_AVAILABLE_PRODUCT, Refusal(CollectEventBoxOpenType.PremiumBoxFree));
        Open(CollectEventBoxOpenType.PremiumBoxDiamond);
        Assert.Equal(5, call.Player.Me.freeDiamond);
        Assert.Equal(ResponseCode.NOT_ENOUGH_DIAMOND, Refusal(CollectEventBoxOpenType.PremiumBoxDiamond));

        GoTo("2026-12-22T15:01");
        Open(CollectEventBoxOpenType.PremiumBoxFree);
        call.Player.Festival.Running.Value.Items = 1000;
        Assert.Equal((700, 400), (Open(CollectEventBoxOpenType.PremiumBoxUseItem).ticketCount, Open(CollectEventBoxOpenType.PremiumBoxUseItem).ticketCount));
        // Two free boxes, one for 20 diamonds and two for 300 items make five, after which the day
        // allows no more.
        Assert.Equal(5, Now.premiumBoxOpenCount);
        Assert.Equal(ResponseCode.NOT_AVAILABLE_PRODUCT, Refusal(CollectEventBoxOpenType.PremiumBoxUseItem));

        GoTo("2026-12-23T00:00");
        Assert.Equal((0, 400), (Now.premiumBoxOpenCount, Open(CollectEventBoxOpenType.PremiumBoxFree).ticketCount));
    }
}
