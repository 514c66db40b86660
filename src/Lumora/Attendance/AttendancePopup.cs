using System.Collections;
using System.Globalization;

namespace Lumora;

/// <summary>The calendar of the month. While today's reward waits, any press takes it.</summary>
public sealed class AttendancePopup : Popup
{
    private const string OfDay = "attendanceReward", OfRun = "attendanceConsecutiveReward";
    private const int Kind = 31011001, Title = 31012001, Invitation = 31013002, Received = 31023001, TakenElsewhere = 31033012, NewMonth = 31033001, NewDay = 31033002, Ok = 31034001;
    private const int BirthdayToday = 31063002, BirthdayToCome = 31063004, DayUnit = 70403001;
    private const int Weeks = 6, DaysOfWeek = 7;

    /// <summary>The bar grows by so much of its length in a second.</summary>
    private const float GrowthOfBar = 0.2f, FlashGap = 0.02f;

    public Image picture = null!;
    public Text monthValue = null!, monthText = null!, info = null!, count = null!;
    public SceneObject birthdayObj = null!;
    public FlowTitle birthdayMessage = null!;
    public LayoutGroup days = null!;
    public CanvasNode steps = null!, gauge = null!;

    /// <summary>Sparks that fly from the newest stamp.</summary>
    public AnimationPlayer burst = null!;

    private CalendarItemView[] cells = [];
    private ConsecutionItemView[] marks = [];
    private AttendanceConsecutiveControl.Data[] stepsOfMonth = [];
    private bool isGivenUp;

    /// <summary>A reward is on its way, or the stamp still falls.</summary>
    public bool IsBusy { get; private set; }

    /// <summary>What is said when the server did not answer as it should.</summary>
    internal static Params Failure => ViewControl.Texts(Kind, Title, 31053001, Ok);

    private static DateTime Today => AttendanceSystemControl.LastOpenTime.Date;

    private int LastStep => stepsOfMonth is [.., var last] ? last.Consecutive : 0;

    private static int Run => AttendanceSystemControl.Info?.consecutiveCount ?? 0;

    private static int LongestRun => AttendanceSystemControl.Info?.LongestRun() ?? 0;

    private bool CanClose => isGivenUp || AttendanceSystemControl.IsTakeReward;

    /// <summary>Boxes can be looked into on any day.</summary>
    public void OnDay(CalendarItemView cell)
    {
        if (cell.Day != Today && AttendanceControl.Find(cell.Day) is { IsBox: true } box && cell.Day.Month == Today.Month && !IsBusy)
            StartTask(LookInto(box));
        else if (!AttendanceSystemControl.IsTakeReward)
            OnClick((object?)null);
    }

    public override void OnBack()
    {
        if (CanClose && !IsBusy)
            base.OnBack();
        else
            OnClick((object?)null);
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        cells = [.. Enumerable.Range(0, Weeks * DaysOfWeek).Select(_ => Layouts.Create("Attendance/Day", days.Node)!.Get<CalendarItemView>()!)];
    }

    protected override void OnBuild()
    {
        base.OnBuild();
        IsBusy = isGivenUp = false;
        ShowMonth();
    }

    protected override bool OnClickOverride(object? pressed)
    {
        if (IsBusy)
            return false;
        bool isX = pressed == btnX!.gameObject;
        if (AttendanceSystemControl.IsTakeReward || (isGivenUp && isX))
            return isX || pressed == btnOk!.gameObject;
        StartTask(Claim());
        return false;
    }

    private void ShowMonth()
    {
        DateTime today = Today, first = today.AddDays(1 - today.Day);
        monthValue.Value = $"{today.Month}";
        monthText.Value = today.ToString("MMMM", CultureInfo.InvariantCulture);
        info.Value = LocaleControl.GetString(AttendanceSystemControl.IsTakeReward ? Received : Invitation);
        string birthday = BirthdayMessage(today);
        birthdayObj.SetActive(birthday.Length > 0);
        birthdayMessage.SetText(birthday);
        if (ArtistOf(today) is { } artist)
            picture.Sprite = MonthPicture.Get(artist, today.Month);

        int empty = (int)first.DayOfWeek, length = DateTime.DaysInMonth(today.Year, today.Month), weeks = (empty + length + DaysOfWeek - 1) / DaysOfWeek;
        days.Cell = new(days.Cell.X, (days.CanvasNode!.Size.Y - (days.Gap.Y * (weeks - 1))) / weeks);
        foreach ((int i, CalendarItemView cell) in cells.Index())
        {
            cell.Object.SetActive(i < weeks * DaysOfWeek);
            DateTime day = first.AddDays(i - empty);
            cell.Show(day, day.Month == today.Month, weeks == Weeks ? 0.85f : 1);
        }
        ShowSteps();
        SetGauge(ShareOf(Run));
    }

    private void ShowSteps()
    {
        stepsOfMonth = AttendanceConsecutiveControl.StepsOf(Today.Month);
        while (marks.Length < stepsOfMonth.Length)
            marks = [.. marks, Layouts.Create("Attendance/Step", steps)!.Get<ConsecutionItemView>()!];
        count.Value = $"{Run}";
        int longest = LongestRun;
        AttendanceConsecutiveControl.Data? next = Array.Find(stepsOfMonth, it => it.Consecutive > longest);
        foreach ((int i, ConsecutionItemView mark) in marks.Index())
        {
            mark.Object.SetActive(i < stepsOfMonth.Length);
            if (i >= stepsOfMonth.Length)
                continue;
            mark.Show(stepsOfMonth[i], stepsOfMonth[i].Consecutive <= longest, stepsOfMonth[i] == next);
            mark.CanvasNode!.SetAnchoredPositionX(steps.Size.X * ShareOf(stepsOfMonth[i].Consecutive));
        }
    }

    private float ShareOf(int run) => LastStep > 0 ? Math.Min((float)run / LastStep, 1) : 0;

    private void SetGauge(float share) => gauge.SetWidth(steps.Size.X * share);

    private IEnumerator Claim()
    {
        IsBusy = true;
        try
        {
            if (AttendanceSystemControl.IsNewDay)
            {
                yield return StartTask(TurnPage());
                yield break;
            }
            if (AttendanceControl.Find(Today) is { IsBox: true } box)
                yield return StepAside(Ask(box));
            int longest = LongestRun;
            List<RecentProvide>? given = null;
            NetworkHandler call = Attendance.checkAttendance((_, list) => given = list);
            yield return LoadingIndicator.While(call);
            if (given is null)
            {
                bool isTaken = call.code == ResponseCode.ATTENDANCE_TAKEN;
                yield return StepAside(Flow.Of<bool>(done => ViewControl.OpenNoticePopup(isTaken ? ViewControl.Texts(Kind, Title, TakenElsewhere, Ok) : Failure, done)));
                isGivenUp = true;
                if (isTaken)
                    Close();
                yield break;
            }
            yield return StepAside(RewardRoad.Show(given, texts: Kind, tag: OfDay));
            yield return LoadingIndicator.While(AttendanceSystemControl.GetAttendanceInfo());
            yield return StartTask(Celebrate(longest));
            if (given.Exists(static it => it.tag == OfRun))
                yield return StepAside(RewardRoad.Show(given, texts: Kind, tag: OfRun));
        }
        finally
        {
            IsBusy = false;
        }
    }

    /// <summary>The stamp falls, the bar grows, and a step that it reaches lights up with all stamps of the month.</summary>
    private IEnumerator Celebrate(int longestBefore)
    {
        float from = gauge.Size.X / steps.Size.X;
        ShowMonth();
        float to = ShareOf(Run);
        SetGauge(Math.Min(from, to));
        if (Array.Find(cells, static it => it.Object.ActiveSelf && it.Day == Today) is { } cell)
        {
            SoundFx.Play(AssetControl.SOUND_STAMP);
            AnimationPlayer stamp = cell.Stamp();
            burst.Node.WorldPosition = cell.Node.WorldPosition;
            burst.Play();
            yield return Until.True(() => !stamp.IsPlaying);
        }
        if (from < to)
            SoundFx.Play(AssetControl.SOUND_GAUGE);
        while (from < to)
        {
            yield return Until.NextFrame;
            SetGauge(from = Math.Min(from + (GrowthOfBar * Clock.RealDelta), to));
        }
        int reached = Array.FindLastIndex(stepsOfMonth, it => it.Consecutive > longestBefore && it.Consecutive <= LongestRun);
        if (reached < 0)
            yield break;
        AnimationPlayer ring = marks[reached].Reach();
        foreach (CalendarItemView stamped in cells.Where(static it => it.Object.ActiveSelf && it.Day.Month == Today.Month && AttendanceSystemControl.IsTaken(it.Day.Day)))
        {
            stamped.Flash();
            yield return Until.Seconds(FlashGap);
        }
        yield return Until.True(() => !ring.IsPlaying);
    }

    /// <summary>The day has changed while the calendar was open.</summary>
    private IEnumerator TurnPage()
    {
        int message = TimeControl.CurrentTime.Month == Today.Month ? NewDay : NewMonth;
        yield return StepAside(Flow.Of<bool>(done => ViewControl.OpenNoticePopup(ViewControl.Texts(Kind, Title, message, Ok), done)));
        yield return LoadingIndicator.While(AttendanceSystemControl.GetAttendanceInfo());
        if (AttendanceSystemControl.IsNewDay)
            isGivenUp = true;
        else
            ShowMonth();
    }

    private IEnumerator LookInto(AttendanceControl.Data box)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        yield return StepAside(Ask(box));
    }

    private static PopupAnswer Ask(AttendanceControl.Data box) => ViewControl.Ask("Custom/Popup_Attendance_Reward", new AttendanceRewardPopup.Params { day = box });

    /// <summary>Of today, or of the next one in this month.</summary>
    private static string BirthdayMessage(DateTime today)
    {
        DateTime end = today.AddDays(DateTime.DaysInMonth(today.Year, today.Month) - today.Day);
        for (DateTime day = today; day <= end; day = day.AddDays(1))
            if (AttendanceControl.Find(day) is { IsBirthday: true, Artists: [var artist, ..] } row)
                return day == today ? $"{artist.BirthdayInWords} {row.Names} {LocaleControl.GetString(BirthdayToday)}"
                    : string.Format(CultureInfo.CurrentCulture, LocaleControl.GetString(BirthdayToCome), day.Day, row.Names);
        return "";
    }

    /// <summary>Who is on the picture of a month: somebody whose birthday is in it.</summary>
    private static ArtistControl.Data? ArtistOf(DateTime month)
        => AttendanceControl.Map.Values.Where(it => it.Months == month.Month && it.IsBirthday).SelectMany(static it => it.Artists).ElementAtOrDefault(0) ?? ArtistControl.Map.Values.FirstOrDefault();
}
