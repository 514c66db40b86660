/*
 * Makes parameters for two popups out of invented rows, so that each has something to show. Offers
 * fills the popup store's table first, because its parameters carry no list and the popup then
 * reads PopupListStoreControl.
 */
namespace Lumora;

internal static class PopupListStoreSamples
{
    private const int Welcome = 40103204, Special = 63215006, Text = 62503009, Details = 181600034;

    [Sample("Custom/Popup_PopupListStore")]
    private static Popup.Params Offers()
    {
        // With the default of 0 no offer would be available, and the popup would close itself in
        // Fill.
        OpenTables(left: 2);
        return new PopupListStorePopup.Params { todayCheckBoxActive = true };
    }

    [Sample("Custom/Popup_Store_Send")]
    private static Popup.Params Present()
    {
        UserControl.Open(new() { objectID = 1, freeDiamond = 1250, language = (Language)LocaleControl.LanguageCode });
        return new StoreSendPopup.Params { product =
            RhythmPointStoreControl.Data.Of(new() { code = 1, productName = 62503002, quantity = 10_000, price = 30 }) };
    }

    /// <summary>One offer for new players and two for everyone, of which one ends tonight. None ships with the game.</summary>
    /// <param name="left">So many of each, as the server would tell.</param>
    internal static void OpenTables(int left = 0)
    {
        long tonight = TimeControl.CurrentTime.Date.AddDays(1).DateTimeToUnixTimeMs();
        Storage<short, PopupStoreData>.Open(
        [
            Offer(1, Welcome, new() { userCheck = (short)AttendanceType.NEWBIE }),
            Offer(2, Special, new() { timeEndAt = tonight }),
            Offer(3, Special, new() { onedaySell = true }),
        ], static it => it.code);
        PopupListStoreControl.Open();
        // RemainCount starts at 0 and Refresh is not called here, so the count is set by hand once
        // Open has filled the map.
        foreach (PopupListStoreControl.Data offer in PopupListStoreControl.Map.Values)
            offer.RemainCount = left;

        // Fills what the three rows share. The code serves as buyCount too, so offer 3 gets a
        // buyCount of 3.
        static PopupStoreData Offer(short code, int name, PopupStoreData row)
        {
            (row.code, row.buyCount, row.subject, row.description, row.detailDescription) = (code, code, name, Text, Details);
            (row.sku, row.targetDevice) = ("zr://mission", Channel.COMMON);
            return row;
        }
    }
}
