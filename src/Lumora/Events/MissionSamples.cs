/*
 * Shows the mission popup with fixed samples in place of the server's answers. Goals and rewards
 * go into a table and progress into MissionControl, joined by code; the texts, which the table
 * rows lack, are written onto the items once the popup is open, and then both controls are closed
 * again.
 */
namespace Lumora;

internal static class MissionSamples
{
    [Sample("Custom/Popup_Mission")]
    private static void Missions(SceneObject shown)
    {
        (string Name, string Task, string Item, PaymentCategory Kind, int Quantity, int Done, int Goal, MISSION_RESULT_TPYE Status)[] samples =
        [
            ("ウォームアップ", "どの曲でも3曲クリアする",
                "ダイヤ", PaymentCategory.FREE_DIAMOND, 20, 3, 3, MISSION_RESULT_TPYE.ActiveReward),
            ("オルビナの日", "オルビナの曲をHARDでクリアする",
                "ヘッドホン", PaymentCategory.FREE_HEADPHONE, 2, 0, 1, MISSION_RESULT_TPYE.Progress),
            ("カードをみがく", "カードを2回強化する",
                "リズムポイント", PaymentCategory.FREE_RHYTHM_POINT, 1500, 1, 2, MISSION_RESULT_TPYE.Progress),
            ("今日のしあげ", "デイリーミッションを5つ達成する",
                "ダイヤ", PaymentCategory.FREE_DIAMOND, 50, 3, 5, MISSION_RESULT_TPYE.Progress),
            ("ルモラの1曲", "ルモラリーグで1回プレイする",
                "Vexaコイン", PaymentCategory.FREE_VEXACOIN, 10, 1, 1, MISSION_RESULT_TPYE.Complete),
            ("新しい出会い", "カードパックを1回開ける",
                "ヘッドホン", PaymentCategory.FREE_HEADPHONE, 1, 1, 1, MISSION_RESULT_TPYE.Complete),
        ];
        // The position in samples is both code and index, and the progress below uses it too. So
        // code 2 gets a goal of 2 and 1500 rhythm points here, and 1 done there.
        Storage<short, MissionData>.Open([.. samples.Select(static (it, i) =>
            new MissionData { code = (short)i, index = (short)i, value = it.Goal, reward = new(it.Kind, it.Quantity) })], static row => row.code);
        MissionDataControl.Open();
        MissionControl.Take(samples.Select(static (it, i) => new MissionInfo { code = (short)i, progressId = i, progress = it.Done, status = it.Status }));
        shown.Get<Popup>()!.Open(new MissionPopup.Params { recycle = false }, null, popup =>
        {
            // Matches by position only: the samples have to stand in the order in which the popup
            // lists them, and an item beyond the last sample would throw.
            foreach ((int i, MissionItem item) in popup.Object.GetAllInChildren<MissionItem>().Index())
            {
                item.title.SetText(samples[i].Name);
                item.detail.SetText(samples[i].Task);
                item.itemName.Value = samples[i].Item;
            }
            MissionPopup missions = (MissionPopup)popup;
            missions.currentDate.Value = "2026年12月26日";
            // Stopped first, so that the countdown does not write over the fixed time.
            missions.remainTime.Stop();
            missions.remainTime.Object.Get<Text>()!.Value = "11:59:48";
            MissionControl.Close();
            MissionDataControl.Close();
        }, null, false);
    }
}
