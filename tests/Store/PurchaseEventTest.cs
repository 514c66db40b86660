/*
 * Checks that a diamond product takes name, picture and count from its purchase event, and returns
 * to its own once the event is used up. The event row points to the product by diamondStoreCode 4,
 * and the server's answer says how many purchases were made.
 */
using Lumora.Tests.Net;

namespace Lumora.Tests.Shop;

public sealed class PurchaseEventTest : ServedTest
{
    [Fact]
    public void A_product_has_name_and_picture_of_its_event_until_all_its_purchases_are_made()
    {
        const int Usual = 62503001, OfEvent = 63215006;
        const string Picture = "http://here/event.png";
        TimeControl.Sync(1_798_000_000_000);
        Storage<short, DiamondStoreData>.Open([new() { code = 4, productName = Usual }], static it => it.code);
        Storage<short, CashPurchaseEventData>.Open(
            [new() { code = 1, diamondStoreCode = 4, buyCount = 2, productName = OfEvent, productImage = [Picture] }], static it => it.code);
        DiamondStoreControl.Open();
        CashPurchaseEventDataControl.Open();

        // buyCount is 2: one purchase gives "1/2" and the event's name, while two reach the limit
        // and bring back the usual name without count or picture.
        Assert.Equal((LocaleControl.GetString(OfEvent), "1/2", Picture), After(1));
        Assert.Equal((LocaleControl.GetString(Usual), "", null), After(2));

        (string, string, string?) After(short purchases)
        {
            server.On("Store.getPurchaseEvent", new[] { new PurchaseEventStatus { code = 1, count = purchases } });
            int answer = 0;
            StoreControl.GetPurchaseEvent(code => answer = code);
            // The product is looked up only after the answer has arrived, since its name and count
            // depend on it.
            StepUntil(() => answer == GameControl.Succeeded);
            DiamondStoreControl.Data product = DiamondStoreControl.Find(4)!;
            return (product.Name, product.CountText, product.ProductImagePath?.Url);
        }
    }
}
