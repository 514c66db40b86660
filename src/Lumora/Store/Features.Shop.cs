/*
 * Describes the shop as one Feature: pairs that open and close its tables, named requests for
 * login, what to clear at logout, and handlers for two kinds of push. The methods are handed over
 * as delegates, so building the description opens no table and sends no request.
 */
namespace Lumora;

internal static partial class Features
{
    /// <summary>
    /// Each read builds a new Feature. The point rewards step reports success whatever its request
    /// answers, so its result cannot fail the login, while the personal shop names one response
    /// code beside its request. The diamondStatus push carries the paid amount at position 0 and
    /// the free one at 1; swapping them would exchange the two balances.
    /// </summary>
    private static Feature Shop => new()
    {
        Tables =
        [
            new(CardPackYearControl.Open, CardPackYearControl.Close),
            new(CardStoreControl.Open, CardStoreControl.Close),
            new(CardInvenExpandStoreControl.Open, CardInvenExpandStoreControl.Close),
            new(CashPurchaseEventDataControl.Open, CashPurchaseEventDataControl.Close),
            new(DiamondStoreControl.Open, DiamondStoreControl.Close),
            new(PopupListStoreControl.Open, PopupListStoreControl.Close),
            new(MyStoreControl.Open, MyStoreControl.Close),
            new(MyStoreInfoControl.Open, MyStoreInfoControl.Close),
            new(RhythmPointStoreControl.Open, RhythmPointStoreControl.Close),
            new(HeadphoneStoreControl.Open, HeadphoneStoreControl.Close),
            new(SpecialStoreControl.Open, SpecialStoreControl.Close),
            new(RecommendStoreControl.Open, RecommendStoreControl.Close),
            new(StoreMenuControl.Open, StoreMenuControl.Close),
            new(StoreNewsControl.Open, StoreNewsControl.Close),
        ],
        Login =
        [
            new("purchase events", StoreControl.GetPurchaseEvent),
            new("purchases", StoreControl.GetBuyCount),
            new("tickets", StoreControl.GetConsumableItemCount),
            new("memberships", StoreControl.GetMembership),
            new("point rewards", static done => StoreControl.GetPointRewardInfo(_ => done(GameControl.Succeeded), loginState: true)),
            new("personal shop", MyStoreInfoControl.GetMyStoreInfo, ResponseCode.NOT_AVAILABLE_MYSTORE),
        ],
        Logout = [StoreControl.Close, MyStoreInfoControl.Forget],
        Pushes =
        {
            ["diamondStatus"] = static push => (Client.diamondPaid, Client.diamondFree) = (push.Number(0), push.Number(1)),
            ["limitedRecommendStore"] = static push => StoreControl.SetLimitedCounts(push.Records<LimitedBuyCount>()),
        },
    };
}
