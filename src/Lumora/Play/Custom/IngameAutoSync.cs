namespace Lumora;

/// <summary>
/// The calibration: eight notes tell how early or late the player touches. The result becomes the time by which notes are
/// judged, and a second round shows whether it fits.
/// </summary>
public class IngameAutoSync : NView
{
    public enum STATE
    {
        Step0_Initial,
        Step1_CheckYourRhythm,
        Step1_CheckYourRhythmReady,
        Step2_DefaultPlay,
        Step3_Wait,
        Step3_WaitFinally,
        Step4_1_Nice,
        Step4_2_Bad,
        Step6_SyncPlay,
        Step7_SyncWait,
        Step8_Great,
    }

    /// <summary>From the end of one value to the start of the next, in the order of the values.</summary>
    private readonly record struct DistanceInfo(float Start, float End)
    {
        public float Distance => End - Start;
    }

    private const int MostInvalid = 2;
    private const float WidestSpread = 0.2f, WidestDelta = 0.2f;

    /// <summary>The part of its way on the lane that a note also spends on its own track.</summary>
    private const float TrackPart = 0.125f;

    /// <summary>The end of a track, a little behind its line: what nobody touches stays there.</summary>
    private const float TrackEnd = 1.2f;

    /// <summary>Logical pixels a frame.</summary>
    private const float CheckSpeed = 0.75f;
    private const float ResultSeconds = 0.25f, MessageSeconds = 0.5f, LeaveSeconds = 0.6f;

    public SyncNote[] SyncNotes = [];

    /// <summary>Where the tracks begin and where their line is.</summary>
    public float SyncStart_, SyncCenter_;

    /// <summary>Holds the tracks. The guide is there while the play still loads, and shows nothing yet.</summary>
    public SceneObject board = null!;

    public SceneObject Step1 = null!;
    public SceneObject Step4_1 = null!;
    public SceneObject Step4_2 = null!;
    public SceneObject Step8 = null!;
    public Text TotalSync = null!;

    private double waitingSince;
    private bool isResultKnown, isAutoSyncSucceed, isLeaving;
    private bool isTutorialNotRequestLeague = true;

    /// <summary>What holds when the player leaves: the value from before, until a new one was taken.</summary>
    private float calibration;

    public static float SyncStart { get; private set; }

    public static float SyncCenter { get; private set; }

    public STATE State { get; private set; }

    /// <summary>The calibration that is proposed, in seconds.</summary>
    public float TotalSyncSec { get; private set; }

    /// <summary>The player pressed for enough of the notes to say something about the time.</summary>
    private bool IsAnswered => SyncNotes.Count(static note => !note.IsValid) <= MostInvalid;

    protected override void Start()
    {
        (SyncStart, SyncCenter) = (SyncStart_, SyncCenter_);
        calibration = Setting.Calibration;
        IngameView.IsTutorialNext = false;
        SetState(STATE.Step0_Initial);
    }

    protected override void OnQuit() => Setting.Calibration = calibration;

    protected override void OnDestroy() => Setting.Calibration = calibration;

    protected override void Update()
    {
        if (IngameView.Instance is not { } view)
            return;
        switch (State)
        {
            case STATE.Step0_Initial:
                SetState(STATE.Step1_CheckYourRhythm);
                break;
            case STATE.Step1_CheckYourRhythm when view.State == IngameView.STATE.ReadyToStart:
                SetState(STATE.Step1_CheckYourRhythmReady);
                break;
            case STATE.Step1_CheckYourRhythmReady when DeviceInput.WentDown(Key.Return) || DeviceInput.WentDown(Key.Space)
                || Array.Exists(view.LaneKeys, static key => key.WentDown):
                OnTouchToStart();
                break;
            case STATE.Step2_DefaultPlay or STATE.Step6_SyncPlay:
                UpdatePlay(view);
                break;
            case STATE.Step3_Wait or STATE.Step7_SyncWait:
                UpdateCheck();
                break;
            case STATE.Step3_WaitFinally:
                UpdateResult();
                break;
        }
    }

    public void SetState(STATE state)
    {
        State = state;
        board.SetActive(state != STATE.Step0_Initial);
        Step1.SetActive(state == STATE.Step1_CheckYourRhythmReady);
        Step4_1.SetActive(state == STATE.Step4_1_Nice);
        Step4_2.SetActive(state == STATE.Step4_2_Bad);
        Step8.SetActive(state == STATE.Step8_Great);
        switch (state)
        {
            case STATE.Step1_CheckYourRhythm:
                ClearSyncNotes();
                SetCalibration(0);
                IngameView.Instance!.SyncModeOnBackDel = OnBack;
                break;
            case STATE.Step2_DefaultPlay or STATE.Step6_SyncPlay:
                IngameView.Instance!.GameFireRun();
                break;
            case STATE.Step3_Wait or STATE.Step7_SyncWait:
                foreach (SyncNote note in SyncNotes)
                    note.PlayTimingDisappear();
                break;
            case STATE.Step3_WaitFinally:
                waitingSince = Clock.RealTime;
                isResultKnown = false;
                break;
            case STATE.Step4_1_Nice:
                TotalSync.Value = string.Format(LocaleControl.GetString(91000040), SyncNote.Text(TotalSyncSec));
                break;
            case STATE.Step4_2_Bad or STATE.Step8_Great when IngameView.IsTutorialPlay && isTutorialNotRequestLeague:
                isTutorialNotRequestLeague = false;
                IngameView.Instance!.DoEvent((int)IngameView.EVENT.DeprecatedInterface_SendLeague, this);
                break;
        }
    }

    public void OnTouchToStart()
    {
        IngameView.Instance!.PlaySfx(IngameView.INGAME_SFX.SELECT);
        SetState(STATE.Step2_DefaultPlay);
    }

    public void OnReplayAndSyncApply()
    {
        calibration = TotalSyncSec;
        SetCalibration(calibration);
        IngameView.Instance!.PlaySfx(IngameView.INGAME_SFX.SELECT);
        ClearSyncNotes();
        SetState(STATE.Step6_SyncPlay);
    }

    public void OnReset()
    {
        TotalSyncSec = 0;
        SetCalibration(0);
        IngameView.Instance!.PlaySfx(IngameView.INGAME_SFX.CANCEL);
        ClearSyncNotes();
        SetState(STATE.Step2_DefaultPlay);
    }

    public void OnNext()
    {
        if (isLeaving)
            return;
        isLeaving = true;
        IngameView.Instance!.PlaySfx(IngameView.INGAME_SFX.SELECT);
        IngameView.Instance.FadeAndDo(LeaveSeconds, IngameView.EVENT.DeprecatedInterface_ClearAutoSync);
    }

    public void OnBack()
    {
        if (State == STATE.Step4_1_Nice)
            OnReplayAndSyncApply();
        else
            OnNext();
    }

    /// <summary>
    /// The middle of the offsets after the two that stand farthest off are left out. A missed note says nothing; it fails when
    /// too many do, or when what is left lies too far apart.
    /// </summary>
    public void CalculateTotalSyncSec()
    {
        TotalSyncSec = 0;
        isAutoSyncSucceed = false;
        if (!IsAnswered)
            return;
        float[] deltas = [.. SyncNotes.Where(static note => note.IsValid).Select(static note => note.DeltaSec).Order()];
        List<DistanceInfo> gaps = [.. deltas.Zip(deltas.Skip(1), static (start, end) => new DistanceInfo(start, end))];
        for (int i = 0; i < 2; i++)
            gaps.Remove(gaps.MaxBy(static gap => gap.Distance));
        float spread = gaps[^1].End - gaps[0].Start;
        isAutoSyncSucceed = spread < WidestSpread;
        if (isAutoSyncSucceed)
            TotalSyncSec = Math.Clamp(gaps[0].Start + spread / 2f, Setting.CALI_MIN, Setting.CALI_MAX);
    }

    private static void SetCalibration(float seconds)
    {
        Setting.Calibration = seconds;
        IngameView.Instance!.ResyncNotes();
    }

    private void ClearSyncNotes()
    {
        foreach (SyncNote note in SyncNotes)
            note.Clear();
    }

    private void UpdatePlay(IngameView view)
    {
        if (view.State == IngameView.STATE.Running)
        {
            int i = 0;
            foreach (Note note in view.Notes)
                if (note.IsPlayNote && !note.IsLongMiddle && i < SyncNotes.Length)
                    UpdateNote(view, note, SyncNotes[i++]);
        }
        else if (view.State == IngameView.STATE.Stopped)
        {
            view.Reset();
            SetState(State == STATE.Step2_DefaultPlay ? STATE.Step3_Wait : STATE.Step7_SyncWait);
        }
    }

    private void UpdateNote(IngameView view, Note note, SyncNote shown)
    {
        if (shown.IsStopped)
            return;
        float way = (note.PosCali01 - (1f - TrackPart)) / TrackPart;
        if (way > 0f && !note.IsJudged)
        {
            shown.ShowNote();
            shown.SetPos(MathF.Min(way, TrackEnd));
        }
        if (!note.IsJudged)
            return;
        shown.ShowStop();
        float delta = note.JudgeSec - note.SecCali;
        if (note.Judge == Note.JUDGEMENT.Miss || MathF.Abs(delta) > WidestDelta)
        {
            shown.Invalid();
            return;
        }
        foreach (SyncNote other in SyncNotes)
            other.PlayTimingDisappear();
        shown.PlayTimingAppear(delta);
    }

    /// <summary>All notes slide on to the line; there each gets its mark.</summary>
    private void UpdateCheck()
    {
        if (Array.TrueForAll(SyncNotes, static note => note.IsChecked))
        {
            SetState(State == STATE.Step3_Wait ? STATE.Step3_WaitFinally : IsAnswered ? STATE.Step8_Great : STATE.Step4_2_Bad);
            return;
        }
        foreach (SyncNote note in SyncNotes)
        {
            if (note.IsChecked)
                continue;
            float left = SyncCenter - note.Y;
            note.Y += Math.Clamp(left, -CheckSpeed, CheckSpeed);
            if (MathF.Abs(left) <= CheckSpeed)
                note.ShowCheck();
        }
    }

    private void UpdateResult()
    {
        double passed = Clock.RealTime - waitingSince;
        if (!isResultKnown && passed > ResultSeconds)
        {
            isResultKnown = true;
            CalculateTotalSyncSec();
        }
        if (passed > MessageSeconds)
            SetState(isAutoSyncSucceed ? STATE.Step4_1_Nice : STATE.Step4_2_Bad);
    }
}
