/*
 * Shows how long the player has played today on a ring and in text, and hands out a present at
 * each step reached. OnBuild draws everything once; after that Update refreshes the time, redraws
 * the presents when PlaytimeAttendanceControl reports a newly reached step, and fetches new data
 * once the day is over. A press on an open present runs Take, which asks the server, shows the
 * outcome and stamps the present. IsBusy spans that whole exchange and holds back further presses,
 * the back key, help and renewal.
 */
using System.Collections;
using System.Globalization;

namespace Lumora;

/// <summary>The time played today, and the presents at its steps.</summary>
public sealed class PlaytimePopup : Popup
{
    private const int Kind = 31011001, Title = 31012001, TakenElsewhere = 31033012, Ok = 31034001;
    private const int StepName = 40103214, Minutes = 40103215, Received = 40103213, ToNext = 91000069;
    private const float SecondsBetweenTries = 5;

    private static readonly Color[] Colours = [new(0.55f, 0.36f, 1), new(1, 0.31f, 0.6f)];

    public Countdown remained = null!;
    public RingGauge ring = null!;
    public Text played = null!, next = null!, bottomText = null!;

    /// <summary>Up to four stand side by side, more in two rows.</summary>
    public PresentView[] steps = [], lowSteps = [];

    /// <summary>
    /// What the screen shows now, compared with the live values to find out when to redraw. A
    /// shownMinutes of -1 matches no real minute and so forces the texts to be written.
    /// </summary>
    private int shownMinutes, shownReached;
    private double nextTry;

    public bool IsBusy { get; private set; }

    /// <summary>Those that are shown.</summary>
    private PresentView[] Cells => Steps.Length > steps.Length ? lowSteps : steps;

    /// <summary>
    /// Empty while there is no data for today, so that ShowSteps simply shows no presents.
    /// </summary>
    private static PlaytimeAttendanceControl.Step[] Steps => PlaytimeAttendanceControl.TodayPlaytimeData?.Steps ?? [];

    public override void OnBack()
    {
        if (!IsBusy)
            base.OnBack();
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        ring.Colors = Colours;
        // Both layouts get the same numbering: index 0 is step 1 for the server. State is read at
        // the time of the press, so the handlers stay right when the presents are redrawn.
        foreach (PresentView[] cells in new[] { steps, lowSteps })
            foreach ((int i, PresentView step) in cells.Index())
                step.Pressed = () =>
                {
                    if (!IsBusy && step.State == PresentView.Look.Open)
                        StartTask(Take(i + 1));
                };
    }

    protected override void OnBuild()
    {
        base.OnBuild();
        IsBusy = false;
        if (AttendanceManagementControl.FindPlaytimeTodayData() is { } today)
            (TitleString, bottomText.Value) = (today.Title, today.Description);
        remained.Run(TimeControl.CurrentTime.Date.AddDays(1));
        ShowSteps();
    }

    protected override bool OnClickOverride(object? pressed) => !IsBusy;

    protected override void Update()
    {
        base.Update();
        if (!IsOpened || PlaytimeAttendanceControl.TodayPlaytimeData is null)
            return;
        ShowTime();
        if (PlaytimeAttendanceControl.Reached > shownReached && !PlaytimeAttendanceControl.IsOver)
        {
            // ShowSteps overwrites shownReached, so the old count is kept to find what is new.
            // Going from 1 to 3 lights up cells 1 and 2, which are steps 2 and 3.
            int before = shownReached;
            ShowSteps();
            for (int i = before; i < shownReached; i++)
                Cells[i].LightUp();
        }
        if (IsBusy || !PlaytimeAttendanceControl.IsOver || Clock.RealTime < nextTry)
            return;
        // Set before the request starts, or the next frame would start another. If the day still
        // counts as over afterwards, the next try comes five seconds later.
        nextTry = Clock.RealTime + SecondsBetweenTries;
        StartTask(Renew());
    }

    /// <summary>Another day has begun while the popup was open.</summary>
    private IEnumerator Renew()
    {
        NetworkHandler call = PlaytimeAttendanceControl.GetPlaytimeAttendanceInfo();
        call.setExternalOption(ApiExceptControl.FLAG_OPTIONAL);
        yield return call;
        // The countdown still aims at the midnight that has passed, so it is started again towards
        // the next one.
        remained.Run(TimeControl.CurrentTime.Date.AddDays(1));
        ShowSteps();
    }

    /// <summary>Called by the layout.</summary>
    private void OnHelp()
    {
        if (!IsBusy && AttendanceManagementControl.FindPlaytimeTodayData() is { } today)
            StepAside(today.Explain());
    }

    /// <summary>
    /// The step counts from 1. IsBusy is cleared in the finally block, so the early exit and a
    /// thrown exception free the popup too.
    /// </summary>
    private IEnumerator Take(int step)
    {
        IsBusy = true;
        try
        {
            SoundFx.Play(AssetControl.SOUND_SELECT);
            // The server may not have heard of it.
            PlaytimeAttendanceControl.Tell();
            // Stays null unless the answer brings a list, which is how success is told from
            // failure below.
            List<RecentProvide>? given = null;
            NetworkHandler call = Attendance.playtimeAttendance((_, list) => given = list, PlaytimeAttendanceControl.TodayPlaytimeData!.Code, (short)step);
            yield return LoadingIndicator.While(call);
            if (given is not null)
                yield return StepAside(RewardRoad.Show(given));
            else
                yield return StepAside(Flow.Of<bool>(done => ViewControl.OpenNoticePopup(
                    call.code == ResponseCode.ATTENDANCE_TAKEN ? ViewControl.Texts(Kind, Title, TakenElsewhere, Ok) : AttendancePopup.Failure, done)));
            // A present taken elsewhere is marked as taken here too, though nothing was given.
            // Other failures leave it open for another try. Once the day is over nothing is
            // marked, as the step belonged to the old day, and Update renews the data when IsBusy
            // is cleared.
            if ((given is null && call.code != ResponseCode.ATTENDANCE_TAKEN) || PlaytimeAttendanceControl.IsOver)
                yield break;
            PlaytimeAttendanceControl.Take(step);
            // The present must be drawn as taken before its stamp falls, because Show is what
            // turns the stamp's objects on.
            ShowSteps();
            AnimationPlayer stamp = Cells[step - 1].Stamp();
            yield return Until.True(() => !stamp.IsPlaying);
        }
        finally
        {
            IsBusy = false;
        }
    }

    private void ShowSteps()
    {
        (shownReached, shownMinutes) = (PlaytimeAttendanceControl.Reached, -1);
        // Both layouts are hidden first, since a new day may have another number of steps and so
        // use the other one.
        foreach (PresentView step in steps.Concat(lowSteps))
            step.Object.SetActive(false);
        foreach ((int i, PresentView step) in Cells.Take(Steps.Length).Index())
        {
            step.Object.SetActive(true);
            step.detail!.Value = string.Format(CultureInfo.CurrentCulture, LocaleControl.GetString(Minutes), Steps[i].Minutes);
            step.Show(string.Format(CultureInfo.CurrentCulture, LocaleControl.GetString(StepName), i + 1), [Steps[i].Reward],
                PlaytimeAttendanceControl.IsTaken(i + 1) ? PresentView.Look.Taken : i < shownReached ? PresentView.Look.Open : PresentView.Look.Ahead);
        }
        ShowTime();
    }

    private void ShowTime()
    {
        // Without steps the divisor is 1, which avoids a division by zero. With a last step at
        // 3600 seconds, 900 seconds fill a quarter of the ring, and anything beyond 3600 keeps it
        // full.
        int seconds = PlaytimeAttendanceControl.Seconds, last = Steps is [.., var end] ? end.Seconds : 1;
        ring.Value = Math.Min((float)seconds / last, 1);
        // The ring moves with each call, but the texts change only with a whole minute: 125
        // seconds count as 2.
        if (seconds / 60 == shownMinutes)
            return;
        shownMinutes = seconds / 60;
        played.Value = $"{Math.Min(shownMinutes, last / 60)}";
        // Reached steps come first in the list, so shownReached is also the index of the next one.
        // With that step at 30 minutes and 12 played, 18 are left to show.
        next.Value = shownReached < Steps.Length
            ? string.Format(CultureInfo.CurrentCulture, LocaleControl.GetString(ToNext), Steps[shownReached].Minutes - shownMinutes)
            : LocaleControl.GetString(Received);
    }
}
