namespace Lumora;

internal static class AttendanceSamples
{
    private static readonly DateTime Day = new(2026, 12, 14);

    [Sample("Custom/Popup_Attendance")]
    private static void Month(SceneObject shown)
    {
        OpenTables();
        AttendanceInfo info = new() { consecutiveCount = 13 };
        Array.Fill(info.days, true, 0, 13);
        AttendanceSystemControl.Set(info, Day);
        shown.Get<Popup>()!.Open(new() { recycle = false }, null, static _ =>
        {
            AttendanceSystemControl.Close();
            AttendanceControl.Close();
            AttendanceConsecutiveControl.Close();
        }, null, false);
    }

    [Sample("Custom/Popup_Attendance_Reward")]
    private static void Box(SceneObject shown)
    {
        OpenTables();
        shown.Get<Popup>()!.Open(new AttendanceRewardPopup.Params { day = AttendanceControl.Find(Day.AddDays(4)), recycle = false }, null, static _ => AttendanceControl.Close(), null, false);
    }

    internal static void OpenTables()
    {
        GroupControl.SetBuiltIn();
        ArtistControl.SetBuiltIn();
        Goods[] plain =
        [
            new(PaymentCategory.FREE_RHYTHM_POINT, 1000), new(PaymentCategory.FREE_HEADPHONE, 2), new(PaymentCategory.FREE_VEXACOIN, 10), new(PaymentCategory.FREE_DIAMOND, 10), new(PaymentCategory.CARD_PACK_PREMIUM),
        ];
        Storage<short, AttendanceData>.Open([.. Enumerable.Range(1, 31).Select(day => new AttendanceData
        {
            code = (short)day,
            months = 12,
            days = (short)day,
            rewards = day == 14 ? [plain[4]] : day % 10 == 0 ? [plain[0], plain[1], plain[3]] : day == 18 ? [plain[3], plain[1]] : [plain[day % plain.Length]],
            headerIconType = day == 18 ? AttendanceData.Birthday : day % 10 == 0 ? AttendanceData.GiftBox : null,
            birthdayName = day == 18 ? [18002] : [],
        })], static row => row.code);
        Storage<short, AttendanceConsecutiveData>.Open([.. new short[] { 3, 7, 14, 21, 28 }.Select((days, i) => new AttendanceConsecutiveData { code = days, months = 12, consecutive = days, reward = plain[(i + 3) % 5] })], static row => row.code);
        AttendanceControl.Open();
        AttendanceConsecutiveControl.Open();
    }
}
