/*
 * Buys a profile picture twice through ProfilePurchaseAssist, once with enough diamonds and once
 * without. Buy confirms each popup and returns their names in order, so one string describes the
 * whole path.
 */
using Lumora.Tests.Net;
using Lumora.Tests.Views;

namespace Lumora.Tests.Profile;

public sealed class ProfilePurchaseTest : ViewsTest
{
    private readonly StandInServer server = new();

    public ProfilePurchaseTest()
    {
        LocaleControl.Open();
        // 50 diamonds pay for one picture at 30 and leave 20, too few for a second purchase.
        UserControl.Open(new() { objectID = 7, diamond = 50 });
        Storage<int, ProfileData>.Open([new() { code32 = 1, saleItem = 1, paymentType = 1, price = 30 }], static it => it.code32);
        ProfileControl.Open();
    }

    public override void Dispose()
    {
        server.Dispose();
        base.Dispose();
    }

    /// <summary>Confirms everything, and remembers which popups there were.</summary>
    private static string Buy(out bool isBought)
    {
        List<string> seen = [];
        Flow<(bool Success, bool Exit)> purchase = ProfilePurchaseAssist.Open(1);
        StepUntil(() =>
        {
            if (Popup.Focused is { IsOpened: true, BtnOkEnable: true } popup)
            {
                // Keeps just the part of the name after the last slash.
                seen.Add(popup.Name.Split('/')[^1]);
                popup.OnOk();
                // Gives the confirmed popup time to go, so that it is not noted and confirmed
                // twice.
                Step(2);
            }
            return purchase.IsDone;
        });
        isBought = purchase.Answer.Success;
        return string.Join(' ', seen);
    }

    [Fact]
    public void A_picture_is_paid_once_and_who_has_too_little_is_led_to_the_shop()
    {
        server.On("Account.buyProfileImage", "");
        Assert.Equal("Popup_Store_Buy Popup_Profile_Purchase_Complete Popup_Notice_1Btn", Buy(out bool isBought));
        Assert.Equal((true, 20, true), (isBought, UserControl.Diamond, UserControl.IsOwnProfile(1)));

        Assert.Equal("Popup_Store_Buy_Short Popup_Notice_1Btn", Buy(out isBought));
        Assert.Equal((false, 20), (isBought, UserControl.Diamond));
        // The second attempt ended before it reached the server, so the first purchase is the only
        // call.
        Assert.Single(server.Received);
        Assert.Empty(Errors);
    }
}
