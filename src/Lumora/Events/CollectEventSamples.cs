/*
 * Puts made-up rows and player state into the static event controls so that two popups of the
 * collecting event can be shown as samples. The first sample stores its rows, opens the controls
 * and then the popup, whose callback writes fixed texts and closes the controls again. The second
 * passes only its params and opens no tables.
 */
namespace Lumora;

internal static class CollectEventSamples
{
    private const int Code = 1;

    [Sample("Custom/Popup_Collect_Event")]
    private static void Boxes(SceneObject shown)
    {
        Storage<short, EventManagementData>.Open([new() { code = Code, eventCode = Code, eventType = EventManagementType.COLLECT,
            eventImageMain = ["", "", ""] }], static row => row.code);
        Storage<long, CollectEventData>.Open([new() { code64 = Code, openItemValue1 = 100, openItemValue2 = 300, openItemValue3 = 20, openItemCooltime2 = 3,
            openItemMaxcount = 5 }], static row => row.code64);
        EventManagementControl.Open();
        CollectEventDataControl.Open();
        // The count of 2 stays below the row's openItemMaxcount of 5, and the last opening is set
        // to now.
        CollectEventControl.SetData(new() { ticketCount = 1284, premiumBoxOpenCount = 2,
            premiumBoxLastOpenTime = TimeControl.CurrentTime.DateTimeToUnixTimeMs() });
        shown.Get<Popup>()!.Open(new() { recycle = false, title = "ながれ星フェス" }, null, static popup =>
        {
            CollectEventPopup boxes = (CollectEventPopup)popup;
            boxes.description.Value = "ライブで星のかけらを集めて、プレゼントの箱を開けよう。";
            boxes.ticketText.Value = "所持 星のかけら";
            // Stopped first, since a countdown still running could write over the fixed text.
            boxes.remained.Stop();
            boxes.remained.Object.Get<Text>()!.Value = "02:41:18";
            CollectEventControl.Close();
            CollectEventDataControl.Close();
            EventManagementControl.Close();
        }, null, false);
    }

    [Sample("Custom/Popup_CollectEvent_Open")]
    private static void Opening(SceneObject shown) =>
        shown.Get<Popup>()!.Open(new CollectEventOpenPopup.Params { isPremium = true, recycle = false }, null, null, null, false);
}
