/*
 * Checks the texts of the popup that asks before a purchase, for one price and for two. Ask opens
 * it, joins the texts it shows, confirms it and returns them for comparison.
 */
using Lumora.Tests.Views;

namespace Lumora.Tests.Rewards;

/// <summary>The question before something is bought.</summary>
public sealed class StoreBuyTest : ViewsTest
{
    public StoreBuyTest()
    {
        LocaleControl.Open();
        // Paid and free diamonds add up to 100, and the arena coins are one short of the 60 asked
        // below.
        UserControl.Open(new() { objectID = 7, diamond = 60, freeDiamond = 40, arenaCoin = 59 });
    }

    private static string Ask(params StoreBuyPopup.Price[] prices)
    {
        PopupAnswer answer = ViewControl.OpenStoreBuyPopup(new() { type = StoreBuyPopup.TYPE.CardPack, name = "Pack", prices = prices });
        StepUntil(static () => Popup.Focused is { IsOpened: true });
        Step(2);
        // Picks texts by object name, so others in the popup do not disturb the comparison.
        string seen = string.Join(' ', answer.Popup!.Object.GetAllInChildren<Text>().Where(static it =>
            it.Name is "productName" or "messageText" or "price" or "balance" or "costThen").Select(static it => it.Value));
        answer.Popup.OnOk();
        Step();
        Assert.True(answer.IsOk);
        return seen;
    }

    [Fact]
    public void Who_can_pay_sees_what_will_be_left_and_who_cannot_sees_what_is_missing()
    {
        Assert.Equal("100 Pack 0", Ask(new StoreBuyPopup.Price(PaymentCategory.DIAMOND, 100)));
        // One diamond too few: the balance of 100 appears in red instead of a remainder.
        Assert.Equal($"101 {Text(60403001)} {Red(100)}", Ask(new StoreBuyPopup.Price(PaymentCategory.DIAMOND, 101)));
        Assert.Equal($"100 60 {Text(40103611)} {string.Format(Text(40103612), 100)} {Red(59)}",
            Ask(new(PaymentCategory.FREE_DIAMOND, 100), new(PaymentCategory.ARENACOIN, 60)));
        Assert.Empty(Errors);

        static string Text(int code) => LocaleControl.GetString(code);
        static string Red(int amount) => string.Format(Text(40103613), amount);
    }
}
