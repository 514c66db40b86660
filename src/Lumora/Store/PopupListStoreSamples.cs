namespace Lumora;

internal static class PopupListStoreSamples
{
    private const int Welcome = 40103204, Special = 63215006, Text = 62503010, Details = 181600034;

    [Sample("Custom/Popup_PopupListStore")]
    private static Popup.Params Offers()
    {
        OpenTables();
        foreach (PopupListStoreControl.Data offer in PopupListStoreControl.Map.Values)
            offer.RemainCount = 2;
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
    internal static void OpenTables()
    {
        long tonight = TimeControl.CurrentTime.Date.AddDays(1).DateTimeToUnixTimeMs();
        Storage<short, PopupStoreData>.Open(
        [
            new() { code = 1, subject = Welcome, description = Text, detailDescription = Details, buyCount = 1, userCheck = (short)AttendanceType.NEWBIE,
                sku = "zr://mission" },
            new() { code = 2, subject = Special, description = Text, detailDescription = Details, buyCount = 2, timeEndAt = tonight, sku = "zr://mission" },
            new() { code = 3, subject = Special, description = Text, detailDescription = Details, buyCount = 3, onedaySell = true, sku = "zr://mission" },
        ], static it => it.code);
        PopupListStoreControl.Open();
    }
}
