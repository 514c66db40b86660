/*
 * Plays through the popup of item boxes against a test server with prepared answers. The
 * constructor sets the server's clock three seconds before midnight, fills the tables, opens the
 * controls that read them, and waits for the popup to show the server's items. The tests then
 * press buttons and read the state back through Seen; one of them lets midnight pass.
 */
using Lumora.Tests.Net;

namespace Lumora.Tests.Events;

/// <summary>The boxes of the event in which songs bring items.</summary>
public sealed class CollectEventTest : ServedTest
{
    private const short Code = 1000;
    private static readonly DateTimeOffset Evening = new(2026, 12, 24, 23, 59, 57, TimeSpan.FromHours(9));

    private readonly List<bool> answers = [];

    public CollectEventTest()
    {
        server.On("Platform.getTimestamp", Evening.ToUnixTimeMilliseconds());
        TimeControl.Open(null);
        StepUntil(static () => TimeControl.IsSynced);
        UserControl.Open(new() { maxCardInvenCount = 10, freeDiamond = 20 });
        long day = (long)TimeSpan.FromDays(1).TotalMilliseconds;
        Storage<short, EventManagementData>.Open([new() { code = Code, eventCode = Code, eventType = EventManagementType.COLLECT, eventImageMain = ["", "", ""],
            timeEndAt = Evening.ToUnixTimeMilliseconds() + day }], static row => row.code);
        // At most two premium boxes can be opened in a day, and a general one takes 100 items.
        Storage<long, CollectEventData>.Open([new() { code64 = Code, openItemValue1 = 100, openItemValue2 = 300, openItemValue3 = 20, openItemCooltime2 = 3,
            openItemMaxcount = 2 }], static row => row.code64);
        EventManagementControl.Open();
        CollectEventDataControl.Open();
        // Has to stand before Open, since the popup asks for this as it opens.
        Answer(items: 100);
        CollectEventAssist.Open(answers.Add);
        // Before the answer is in, the popup shows 0 items and all three buttons, so that state is
        // waited out.
        StepUntil(static () => Popup.Focused is CollectEventPopup && Seen != "0 on on on");
    }

    private static CollectEventPopup Boxes => Popup.Opened.OfType<CollectEventPopup>().Single();

    /// <summary>Items, and the ways to a premium box.</summary>
    private static string Seen => string.Join(' ',
        Boxes.premiumButtons.Select(static it => !it.Object.ActiveSelf ? "-" : it.Interactable ? "on" : "off").Prepend($"{Boxes.totalCount.Value}"));

    private void Answer(int items, int opened = 0) =>
        server.On("Promotion.getCollectEventInfo", new CollectEventInfo { ticketCount = items, premiumBoxOpenCount = opened });

    private static void Press(Button button) => Click(button.Node);

    private static void Confirm<T>() where T : Popup
    {
        // The boxes are a Popup themselves. Without the exclusion, Confirm<Popup> would press OK
        // on them before the message is there.
        StepUntil(static () => Popup.Focused is T and not CollectEventPopup);
        Popup.Focused!.OnOk();
    }

    [Fact]
    public void A_free_box_opens_at_a_touch_and_then_there_is_a_price_until_there_are_no_more_today()
    {
        Assert.Equal("100 on - -", Seen);
        server.On("Promotion.playGotcha", new PlayGotcha { ticketCount = 100 });
        Press(Boxes.premiumButtons[0]);
        StepUntil(static () => Popup.Focused is CollectEventOpenPopup);
        Assert.EndsWith($",{Code},6]", server.Params("Promotion.playGotcha"));
        Step(200);
        Popup.Focused!.OnBack();
        // Nothing stops it now.
        Popup.Focused.OnBack();
        // The free box is used up, so its button gives way to the two with a price.
        StepUntil(static () => Seen == "100 - on on" && Popup.Focused is CollectEventPopup);

        Press(Boxes.premiumButtons[2]);
        Confirm<Popup>();
        StepUntil(static () => Popup.Focused is CollectEventOpenPopup);
        Popup.Focused!.OnBack();
        // The second box reaches openItemMaxcount, 2, so the buttons stay in sight but cannot be
        // pressed.
        StepUntil(static () => Seen == "100 - off off");
        // The box took all 20 diamonds from the constructor, as much as openItemValue3 says.
        Assert.Equal(0, UserControl.Diamond);
        Boxes.OnX();
        Step(2);
        Assert.Equal([false], answers);
    }

    [Fact]
    public void Too_few_items_are_told_and_an_event_that_is_over_closes_its_boxes()
    {
        // One less than the 100 of openItemValue1, so the popup refuses by itself and no request
        // goes out.
        CollectEventControl.TicketCount = 99;
        Boxes.OnOpenBox((int)CollectEventBoxOpenType.GeneralBox);
        Confirm<Popup>();
        StepUntil(static () => Popup.Focused is CollectEventPopup);
        Assert.DoesNotContain("Promotion.playGotcha", server.Calls);

        server.Fail("Promotion.playGotcha", ResponseCode.COLLECTIONEVENT_REWARD_TIMEEND);
        Press(Boxes.premiumButtons[0]);
        Confirm<Popup>();
        StepUntil(() => answers.Count > 0);
        // The caller hears true when the event is over, but false when the player closes the boxes
        // with OnX.
        Assert.Equal([true], answers);
    }

    [Fact]
    public void Another_day_brings_other_boxes_even_if_the_server_is_slow_to_tell()
    {
        // Two boxes opened today use up the limit, and the missing ticketCount reads as 0.
        CollectEventControl.SetData(new() { premiumBoxOpenCount = 2, premiumBoxLastOpenTime = TimeControl.CurrentTime.DateTimeToUnixTimeMs() });
        Boxes.Refresh();
        Assert.Equal("0 - off off", Seen);
        // The first request after midnight fails, and the repeated one gets the 7 items. With the
        // one from the constructor that makes three calls.
        server.Fail("Promotion.getCollectEventInfo", ResponseCode.SERVER_EXCEPTION);
        Answer(items: 7);
        StepUntil(static () =>
        {
            // Moves the game's clock on before each look, so that the new day is noticed.
            TimeControl.Update();
            return Seen == "7 on - -";
        });
        Assert.Equal(3, server.Calls.Count(static it => it == "Promotion.getCollectEventInfo"));
    }
}
