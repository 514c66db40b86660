/*
 * Lays out the days of one calendar and lets the player take those that have come. OnBuild
 * prepares the cells and ShowDays places them and sets their states from the status that
 * EventAttendanceControl keeps. A press goes through OnDay to Take, which asks the server, shows
 * the presents and marks the day. Update starts Renew when the date has changed since the last
 * ShowDays. IsBusy keeps Take from running twice and holds back leaving and renewing meanwhile.
 */
using System.Collections;
using System.Globalization;

namespace Lumora;

/// <summary>A calendar of an event, of new players or of those who come back. Each day that has come can be taken, also one that was missed.</summary>
public sealed class EventAttendancePopup : Popup<EventAttendancePopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        public AttendanceManagementControl.Data? calendar;
    }

    private const int Kind = 31011001, Title = 31012001, TakenElsewhere = 31033012, Ok = 31034001, DayName = 40103211;

    /// <summary>Up to two weeks stand in two rows; longer calendars scroll, a week in a row.</summary>
    private const int DaysOfWeek = 7, DaysInView = 14;
    private const float Height = 240, Gap = 16, NarrowGap = 13, Width = 864, LeastForButton = 180;
    private const float SecondsBetweenTries = 5;

    public Image picture = null!;
    public Text description = null!;
    public Countdown remained = null!;
    public ScrollView days = null!;

    /// <summary>
    /// Grows only; ShowDays hides the cells that a shorter calendar doesn't need. The index of a
    /// cell is that of its row.
    /// </summary>
    private readonly List<PresentView> cells = [];
    private EventAttendanceControl.Data[] rows = [];
    private DateTime shownDay;
    private double nextTry;

    /// <summary>A present is on its way, or the stamp still falls.</summary>
    public bool IsBusy { get; private set; }

    private AttendanceManagementControl.Data Calendar => Given.calendar!;

    /// <summary>
    /// Looked up at each use, since a new answer replaces the kept object. While nothing is known
    /// each read makes another empty status, so a change to it is lost.
    /// </summary>
    private NewAndComebackStatus Status => EventAttendanceControl.StatusOf(Calendar) ?? new();

    public override void OnBack()
    {
        if (!IsBusy)
            base.OnBack();
    }

    protected override void OnBuild()
    {
        base.OnBuild();
        if (Given.calendar is null)
            return;
        IsBusy = false;
        TitleString = Calendar.Title;
        description.Value = Calendar.Description;
        picture.Sprite = CalendarPicture.Get(Calendar.Code);
        remained.Wording = static left => string.Create(CultureInfo.InvariantCulture, $"{left.Days:00}:{left.Hours:00}:{left.Minutes:00}:{left.Seconds:00}");
        remained.Run(Status.endAt.MsToDateTime());
        rows = EventAttendanceControl.Find(Calendar);
        while (cells.Count < rows.Length)
        {
            // A local of its own for each turn, so that each handler keeps its own day.
            int index = cells.Count;
            PresentView cell = Layouts.Create("Attendance/CalendarDay", days.Content!)!.Get<PresentView>()!;
            cell.Pressed = () => OnDay(index);
            cells.Add(cell);
        }
        ShowDays();
        // The count starts at 1 and the index at 0. The clamp covers a count of 0, one beyond the
        // last day, and a calendar without rows.
        int today = Math.Clamp(Status.consecutiveCount - 1, 0, Math.Max(rows.Length - 1, 0));
        // Scrolls to the row of today, but no further than the last two rows. With 28 days and
        // today at index 24, row 3 is held to 2, which gives an offset of 512.
        if (rows.Length > DaysInView)
            days.Offset = new(0, Math.Min(today / DaysOfWeek, (rows.Length - 1) / DaysOfWeek - 1) * (Height + Gap));
    }

    protected override bool OnClickOverride(object? pressed) => !IsBusy;

    protected override void Update()
    {
        base.Update();
        if (!IsOpened || Given.calendar is null || IsBusy || shownDay == EventAttendanceControl.Today || Clock.RealTime < nextTry)
            return;
        // Set before the request goes out, so a failing one is repeated only after five seconds
        // and not with each frame.
        nextTry = Clock.RealTime + SecondsBetweenTries;
        StartTask(Renew());
    }

    /// <summary>Called by the layout.</summary>
    private void OnHelp() => StepAside(Calendar.Explain());

    private void OnDay(int index)
    {
        if (IsBusy)
            return;
        // An open day is taken; a day ahead only shows what its box holds. A taken one does
        // nothing.
        if (cells[index].State == PresentView.Look.Open)
            StartTask(Take(index));
        else if (cells[index].State == PresentView.Look.Ahead && rows[index].IsBox)
        {
            SoundFx.Play(AssetControl.SOUND_SELECT);
            StepAside(ViewControl.Ask("Custom/Popup_Attendance_Reward", new AttendanceRewardPopup.Params { rewards = rows[index].Rewards,
                name = string.Format(CultureInfo.CurrentCulture, LocaleControl.GetString(DayName), rows[index].Days) }));
        }
    }

    private IEnumerator Take(int index)
    {
        IsBusy = true;
        try
        {
            SoundFx.Play(AssetControl.SOUND_SELECT);
            List<RecentProvide>? given = null;
            // The server counts the days from 1, so index 0 is sent as 1.
            NetworkHandler call = Attendance.newAndComebackAttendance((_, list) => given = list, Calendar.Type, Calendar.AttendanceGroup, index + 1);
            yield return LoadingIndicator.While(call);
            if (given is not null)
            {
                yield return StepAside(RewardRoad.Show(given, texts: Kind, tag: NewAndComebackStatus.TagOf(Calendar.Type)));
                // Marks the kept status by hand, as no new one is asked for here. ShowDays must
                // follow before the stamp falls, so that the cell already looks taken.
                Status.taken[index] = true;
                ShowDays();
                AnimationPlayer stamp = cells[index].Stamp();
                yield return Until.True(() => !stamp.IsPlaying);
            }
            else if (call.code == ResponseCode.ATTENDANCE_TAKEN)
            {
                yield return StepAside(Flow.Of<bool>(done => ViewControl.OpenNoticePopup(ViewControl.Texts(Kind, Title, TakenElsewhere, Ok), done)));
                Status.taken[index] = true;
                ShowDays();
            }
            else
            {
                yield return StepAside(ViewControl.Ask(PopupCodes.CALENDAR_OVER));
                Close();
            }
        }
        finally
        {
            // Also reached after a failure or an exception; if the flag stayed set, OnBack would
            // no longer close the popup.
            IsBusy = false;
        }
    }

    /// <summary>Another day has begun while the calendar was open.</summary>
    private IEnumerator Renew()
    {
        NetworkHandler call = EventAttendanceControl.GetEventAttendanceInfo(Calendar);
        call.setExternalOption(ApiExceptControl.FLAG_OPTIONAL);
        yield return call;
        // ShowDays also moves shownDay on, which ends the tries. A calendar that isn't open gets
        // the new date without being redrawn; after other failures the date stays old and Update
        // asks again.
        if (call.isSucceed && !IsBusy)
            ShowDays();
        else if (call.code == ResponseCode.ATTENDANCE_NOT_OPEN)
            shownDay = EventAttendanceControl.Today;
    }

    private void ShowDays()
    {
        shownDay = EventAttendanceControl.Today;
        // Up to 14 days are split over two rows, the upper taking the odd one: 9 days give 5
        // columns. The least of 1 avoids a division by zero without rows.
        int columns = rows.Length > DaysInView ? DaysOfWeek : Math.Max((rows.Length + 1) / 2, 1);
        float gap = columns == DaysOfWeek ? NarrowGap : Gap, width = (Width - gap * (columns - 1)) / columns;
        for (int i = 0; i < cells.Count; i++)
        {
            PresentView cell = cells[i];
            cell.Object.SetActive(i < rows.Length);
            if (i >= rows.Length)
                continue;
            // The last one takes what is left of its row.
            float left = i % columns * (width + gap), own = i == rows.Length - 1 ? Width - left : width;
            // With 7 days in 4 columns a cell is 204 wide; the last starts at 440 and gets the
            // remaining 424. Only cells of at least 180 are told to have room for a button.
            cell.CanvasNode!.SetSize(new(own, Height));
            // The position is the centre of the cell, with y falling downwards: -120 in the first
            // row, -376 in the second.
            cell.CanvasNode.AnchoredPosition = new(left + own / 2, -(i / columns * (Height + Gap) + Height / 2));
            cell.Show(string.Format(CultureInfo.CurrentCulture, LocaleControl.GetString(DayName), rows[i].Days), rows[i].Rewards,
                Status.taken[i] ? PresentView.Look.Taken : i < Status.consecutiveCount ? PresentView.Look.Open : PresentView.Look.Ahead, own >= LeastForButton);
        }
        days.Content!.SetSize(new(Width, (rows.Length + columns - 1) / columns * (Height + Gap) - Gap));
    }
}
