using System.Collections;
using System.Globalization;

namespace Lumora;

/// <summary>The calendar of the month. While today's reward waits, any press takes it.</summary>
public sealed partial class AttendancePopup : Popup
{
    private const int Kind = 31011001, Title = 31012001, Invitation = 31013002, Received = 31023001, Ok = 31034001;
    private const int BirthdayToday = 31063005, BirthdayToCome = 31063004;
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
        AttendanceControl.Data? birthday = NextBirthday(today);
        birthdayObj.SetActive(birthday is not null);
        birthdayMessage.SetText(MessageOf(birthday, today));
        if ((birthday?.Artists[0] ?? ArtistOf(today)) is { } artist)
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

    /// <summary>How much of the bar so many days are. The steps are equally far apart, or the rewards of the first ones would touch.</summary>
    private float ShareOf(int run)
    {
        int reached = stepsOfMonth.Count(it => it.Consecutive <= run);
        if (reached == stepsOfMonth.Length)
            return Math.Min(reached, 1);
        int before = reached > 0 ? stepsOfMonth[reached - 1].Consecutive : 0;
        return (reached + (float)(run - before) / (stepsOfMonth[reached].Consecutive - before)) / stepsOfMonth.Length;
    }

    private void SetGauge(float share) => gauge.SetWidth(steps.Size.X * share);

    private IEnumerator LookInto(AttendanceControl.Data box)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        yield return StepAside(Ask(box));
    }

    private static PopupAnswer Ask(AttendanceControl.Data box) =>
        ViewControl.Ask("Custom/Popup_Attendance_Reward", new AttendanceRewardPopup.Params { day = box });

    /// <summary>Today's, or the next one in this month.</summary>
    private static AttendanceControl.Data? NextBirthday(DateTime today)
        => Enumerable.Range(0, DateTime.DaysInMonth(today.Year, today.Month) - today.Day + 1).Select(days => AttendanceControl.Find(today.AddDays(days)))
            .FirstOrDefault(static it => it is { IsBirthday: true, Artists.Length: > 0 });

    private static string MessageOf(AttendanceControl.Data? birthday, DateTime today)
        => birthday is null ? ""
            : birthday.Days == today.Day ? string.Format(CultureInfo.CurrentCulture, LocaleControl.GetString(BirthdayToday), birthday.Names)
            : string.Format(CultureInfo.CurrentCulture, LocaleControl.GetString(BirthdayToCome), birthday.Days, birthday.Names);

    /// <summary>Who is on the picture of a month whose birthdays are over: somebody who had one.</summary>
    private static ArtistControl.Data? ArtistOf(DateTime month)
        => AttendanceControl.Map.Values.Where(it => it.Months == month.Month && it.IsBirthday).SelectMany(static it => it.Artists).ElementAtOrDefault(0)
            ?? ArtistControl.Map.Values.FirstOrDefault();
}
