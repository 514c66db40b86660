using System.Collections;

namespace Lumora;

// The way of a day's reward: from the server to the player, and its stamp into the calendar.
public sealed partial class AttendancePopup
{
    private const string OfDay = "attendanceReward", OfRun = "attendanceConsecutiveReward";
    private const int TakenElsewhere = 31033012, NewMonth = 31033001, NewDay = 31033002, InARow = 31012002;

    /// <summary>The bar grows by so much of its length in a second.</summary>
    private const float GrowthOfBar = 0.2f, FlashGap = 0.02f;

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
            int longest = LongestRun;
            AttendanceControl.Data? box = AttendanceControl.Find(Today) is { IsBox: true } day ? day : null;
            List<RecentProvide>? given = null;
            NetworkHandler call = Attendance.checkAttendance((_, list) => given = list);
            yield return LoadingIndicator.While(call);
            if (given is null)
            {
                bool isTaken = call.code == ResponseCode.ATTENDANCE_TAKEN;
                yield return StepAside(Flow.Of<bool>(done =>
                    ViewControl.OpenNoticePopup(isTaken ? ViewControl.Texts(Kind, Title, TakenElsewhere, Ok) : Failure, done)));
                isGivenUp = true;
                if (isTaken)
                    Close();
                yield break;
            }
            yield return LoadingIndicator.While(AttendanceSystemControl.GetAttendanceInfo());
            yield return StartTask(Celebrate(longest));
            yield return StepAside(ShowRewards(given, box));
            // Whoever wants to look at the month opens it again.
            OnOk();
        }
        finally
        {
            IsBusy = false;
        }
    }

    /// <summary>What is in a box stands on one popup, and only cards with artists are still to be seen.</summary>
    private static IEnumerator ShowRewards(List<RecentProvide> given, AttendanceControl.Data? box)
    {
        if (box is not null)
            yield return Ask(box);
        yield return RewardRoad.Show(ProvideControl.CreateList(given), new(Kind) { isSeen = box is not null, gradeUp = !LoginControl.IsFirstDay }, tag: OfDay);
        if (given.Exists(static it => it.tag == OfRun))
            yield return RewardRoad.Show(ProvideControl.CreateList(given), new(Kind) { title = LocaleControl.GetString(InARow) }, tag: OfRun);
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
        foreach (CalendarItemView stamped in cells.Where(static it =>
            it.Object.ActiveSelf && it.Day.Month == Today.Month && AttendanceSystemControl.IsTaken(it.Day.Day)))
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
}
