/*
 * Registers what the card features need from the program: tables to open and close, a request at
 * login, clean-up at logout and handlers for server pushes. The handlers only store what arrives
 * in shared state for other code to read. Two of them write the same event context, so the later
 * push replaces the earlier.
 */
namespace Lumora;

internal static partial class Features
{
    /// <summary>
    /// The upgrade event has no opener in the table list because its Open takes the running event
    /// as an argument; only its closing is listed. The push for limited cards passes through
    /// OfferOf, which turns it into the context type that event pushes already have.
    /// </summary>
    private static Feature Cards => new()
    {
        Tables =
        [
            new(SpecialTypeDataControl.Open, SpecialTypeDataControl.Close),
            new(ThemeTypeControl.Open, ThemeTypeControl.Close),
            new(ThemeControl.Open, ThemeControl.Close),
            new(CardIntensifyControl.Open, CardIntensifyControl.Close),
            new(null, IntensifyEventControl.Close),
            new(CardControl.Open, CardControl.Close),
            new(SelectCardControl.Open, SelectCardControl.Close),
            new(EventSelectCardControl.Open, EventSelectCardControl.Close),
            new(PointRewardControl.Open, PointRewardControl.Close),
        ],
        Login =
        [
            new("cards", InventoryControl.GetCardList),
        ],
        Logout = [InventoryControl.Close, ProvideControl.Close],
        Pushes =
        {
            ["exceedMaxCardInventory"] = static _ => Client.exceedMaxCardInventory = true,
            ["selectCardAvailable"] = static push => Client.selectCardCode = push.Record<SelectCardItem>().code,
            ["limitedSelectCard"] = static push => EventSelectCardControl.Context = OfferOf(push.Record<PointRewardSelectContext>()),
            ["eventSelectCard"] = static push => EventSelectCardControl.Context = push.Record<EventCardSelectContext>(),
            ["duplidateBg"] = static push => ProvideControl.DuplicateBgCodes.AddRange(push.Numbers),
            ["duplidateProfile"] = static push => ProvideControl.DuplicateProfileCodes.AddRange(push.Numbers),
        },
    };

    /// <summary>
    /// Shape of a push record; inside this class the name hides the component SelectCardItem of the
    /// namespace.
    /// </summary>
    private sealed record SelectCardItem(int itemCode, int code);

    /// <summary>It names its sets, limited ones too.</summary>
    private static EventCardSelectContext OfferOf(PointRewardSelectContext reward) =>
        new() { grade = reward.grade, themeList = reward.themeList, groupLimited = true };
}
