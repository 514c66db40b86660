/*
 * Shows the event list, the missions of one event and the navigator with made-up data. Each sample
 * calls Open to fill the static tables and the player's missions, shows its object, and calls
 * Close to empty the controls.
 */
namespace Lumora;

internal static class EventSamples
{
    [Sample("Custom/Popup_MissionEvent")]
    private static void Events(SceneObject shown) => Show(shown, new Popup.Params());

    [Sample("Custom/Popup_MissionEvent_Detail")]
    private static void MissionsOfEvent(SceneObject shown) => Show(shown, new MissionEventDetailPopup.Params());

    [Sample("Missions/Navigator")]
    private static void Navigator(SceneObject shown)
    {
        Open();
        shown.Get<MissionNavigator>()!.Show(EventManagementControl.Find(3));
        // Show takes no callback here, so the controls close as soon as it returns.
        Close();
    }

    private static void Show(SceneObject shown, Popup.Params p)
    {
        // Comes before the params are filled, because Find(2) looks in the tables that Open fills.
        Open();
        if (p is MissionEventDetailPopup.Params missions)
            (missions.running, missions.title) = (EventManagementControl.Find(2)!, "灯台の音楽会");
        p.recycle = false;
        shown.Get<Popup>()!.Open(p, null, static _ => Close(), null, false);
    }

    private static void Open()
    {
        int day = Samples.Say("開演まえ"), task = Samples.Say("どの曲でも3曲クリアする"), item = Samples.Say("ダイヤ");
        int[] names = [.. new[] { "会場に到着", "オープニング", "フォトタイム", "アンコール" }.Select(Samples.Say)];
        // PathOf picks an entry by the index of the language, so one entry alone would not do for
        // every language.
        string[] images = ["", "", ""];
        long end = TimeControl.CurrentTime.AddDays(9.5).DateTimeToUnixTimeMs();
        // The NEWBIE row has no end of its own: its term comes from its first mission, through
        // EventMissionControl.TermOf.
        Storage<short, EventManagementData>.Open(
        [
            new() { code = 1, eventCode = 1, eventType = EventManagementType.COLLECT, eventNameLocale = names[0], eventImageMain = images, timeEndAt = end },
            new() { code = 2, eventCode = 2, eventType = EventManagementType.MISSION, eventNameLocale = names[1], eventImageMain = images,
                eventImageTail = images, timeEndAt = end },
            new() { code = 3, eventCode = 3, eventType = EventManagementType.NEWBIE, eventNameLocale = names[2], eventImageMain = images },
        ], static row => row.code);
        // Codes 0 to 7 make two groups of four: 0 and 4 are headings with a tab title, and 5 falls
        // in group 1 + 5 / 4 = 2.
        Storage<short, EventMissionData>.Open(
        [
            .. from code in Enumerable.Range(0, 8)
               let isHeading = code % 4 == 0
               select new EventMissionData
               {
                   code = (short)code, eventCode = 2, groupCode = (short)(1 + code / 4), index = (short)code, tabTitleLocale = isHeading ? day : null,
                   titleLocale = names[code % 4], descLocale = task, itemName = item, value = isHeading ? 0 : 3,
                   reward = isHeading ? null : new(PaymentCategory.FREE_DIAMOND, code),
               },
            new() { code = 20, eventCode = 3, groupCode = 1, titleLocale = names[0], descLocale = task, itemName = item, value = 3 },
        ], static row => row.code);
        EventMissionDataControl.Open();
        EventManagementControl.Open();
        // Needs both catalogues open, since Take looks up each mission's row and asks for the next
        // change of events. Codes 3 and 7 have a remainder of 3 and can be claimed; code 20 has
        // progress 0 and goes on.
        EventMissionControl.Take(EventMissionDataControl.Map.Values.Where(static it => it.CompleteCount > 0).Select(static it => new MissionInfo
        {
            code = it.Code, progressId = it.Code, eventCode = it.EventCode, groupCode = it.GroupCode, progress = it.Code % 4,
            status = it.Code % 4 == 3 ? MISSION_RESULT_TPYE.ActiveReward : MISSION_RESULT_TPYE.Progress,
        }));
    }

    private static void Close()
    {
        EventMissionControl.Close();
        EventManagementControl.Close();
        EventMissionDataControl.Close();
    }
}
