using System.Collections;
using System.Globalization;

namespace Lumora;

/// <summary>The calendar of the month. While today's reward waits, any press takes it.</summary>
public sealed partial class AttendancePopup : Popup
{
    private const int Kind = 31011001, Title = 31012001, Invitation = 31013002, Received = 31023001, Ok = 31034001;
    private const int BirthdayToday = 31063002, BirthdayToCome = 31063004;
    private const int Weeks = 6, DaysOfWeek = 7;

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

    private IEnumerator LookInto(AttendanceControl.Data box)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        yield return StepAside(Ask(box));
    }

    private static PopupAnswer Ask(AttendanceControl.Data box) =>
        ViewControl.Ask("Custom/Popup_Attendance_Reward", new AttendanceRewardPopup.Params { day = box });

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
        => AttendanceControl.Map.Values.Where(it => it.Months == month.Month && it.IsBirthday).SelectMany(static it => it.Artists).ElementAtOrDefault(0)
            ?? ArtistControl.Map.Values.FirstOrDefault();
}
