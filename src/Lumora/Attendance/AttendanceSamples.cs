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
        shown.Get<Popup>()!.Open(new AttendanceRewardPopup.Params { day = AttendanceControl.Find(Day.AddDays(4)), recycle = false }, null,
            static _ => AttendanceControl.Close(), null, false);
    }

    [Sample("Custom/Popup_Attendance_event")]
    private static void Calendar(SceneObject shown)
    {
        OpenCalendars();
        EventAttendanceControl.Set(new() { comebackAttendanceID = 1, consecutiveCount = 3, taken = Taken(2),
            endAt = TimeControl.CurrentTime.AddDays(4.3).DateTimeToUnixTimeMs() });
        Show(shown, new EventAttendancePopup.Params { calendar = AttendanceManagementControl.Find(1), recycle = false });
    }

    [Sample("Custom/Popup_Comeback_Attendance")]
    private static void Return(SceneObject shown)
    {
        OpenCalendars();
        Show(shown, new ComebackAttendancePopup.Params { status = new() { comebackAttendanceID = 1, taken = Taken(3) }, recycle = false });
    }

    [Sample("Custom/Popup_Playtime")]
    private static void TimePlayed(SceneObject shown)
    {
        OpenCalendars();
        PlaytimeAttendanceControl.Set(PlaytimeAttendanceControl.Find(1)!, 41 * 60, new() { taken = Taken(2)[..PlaytimeAttendanceData.MostSteps] });
        Show(shown, new() { recycle = false });
    }

    private static bool[] Taken(int days) => [.. Enumerable.Range(0, NewAndComebackStatus.MostDays).Select(it => it < days)];

    private static void Show(SceneObject shown, Popup.Params given) => shown.Get<Popup>()!.Open(given, null, static _ => CloseCalendars(), null, false);

    internal static void OpenCalendars()
    {
        GroupControl.SetBuiltIn();
        ArtistControl.SetBuiltIn();
        Goods[] week = [new(PaymentCategory.FREE_DIAMOND, 10), new(PaymentCategory.FREE_RHYTHM_POINT, 2000), new(PaymentCategory.FREE_HEADPHONE, 5),
            new(PaymentCategory.FREE_VEXACOIN, 20), new(PaymentCategory.CARD_PACK_NORMAL), new(PaymentCategory.FREE_DIAMOND, 30),
            new(PaymentCategory.CARD_PACK_PREMIUM)];
        Storage<short, AttendanceManagementData>.Open(
        [
            new() { code = 1, attendanceType = AttendanceType.NEWBIE, attendanceGroup = 1, attendanceTitleLocale = 36012001, attendanceDescripLocale = 31013002,
                description = 40103212 },
            new() { code = 2, attendanceType = AttendanceType.PLAYTIME, playtimeAttendanceCode = 1, attendanceTitleLocale = 40103208,
                attendanceDescripLocale = 40103209, description = 40103209 },
        ], static row => row.code);
        Storage<short, EventAttendanceData>.Open([.. week.Select((goods, i) =>
            new EventAttendanceData { code = (short)i, attendanceGroup = 1, days = (short)(i + 1),
            headerIcon = i == 6 ? EventAttendanceControl.GiftBoxCode : null, rewards = i == 6 ? [goods, week[5], week[1]] : [goods] })],
            static row => row.code);
        Storage<short, ComebackAttendanceData>.Open([new() { code = 1, rewards = week }], static row => row.code);
        Storage<short, PlaytimeAttendanceData>.Open([new() { code = 1, minutes = [10, 20, 40, 60, null, null], rewards = week[..4] }], static row => row.code);
        AttendanceManagementControl.Open();
        EventAttendanceControl.Open();
        ComebackAttendanceControl.Open();
        PlaytimeAttendanceControl.Open();
    }

    /// <summary>What the popup shows is there already.</summary>
    internal static void CloseCalendars()
    {
        AttendanceManagementControl.Close();
        EventAttendanceControl.Close();
        EventAttendanceControl.ForgetPlayer();
        ComebackAttendanceControl.Close();
        PlaytimeAttendanceControl.Close();
        PlaytimeAttendanceControl.Set(null, 0, null);
    }

    internal static void OpenTables()
    {
        GroupControl.SetBuiltIn();
        ArtistControl.SetBuiltIn();
        Goods[] plain =
        [
            new(PaymentCategory.FREE_RHYTHM_POINT, 1000), new(PaymentCategory.FREE_HEADPHONE, 2), new(PaymentCategory.FREE_VEXACOIN, 10),
            new(PaymentCategory.FREE_DIAMOND, 10), new(PaymentCategory.CARD_PACK_PREMIUM),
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
        Storage<short, AttendanceConsecutiveData>.Open([.. new short[] { 3, 7, 14, 21, 28 }.Select((days, i) => new AttendanceConsecutiveData { code = days,
            months = 12, consecutive = days, reward = plain[(i + 3) % 5] })], static row => row.code);
        AttendanceControl.Open();
        AttendanceConsecutiveControl.Open();
    }
}
