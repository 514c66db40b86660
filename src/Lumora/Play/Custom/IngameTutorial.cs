using System.Globalization;

namespace Lumora;

/// <summary>
/// Guides through the first play: it starts the song, tells at fixed places of it what is to be done, and congratulates
/// at the end. A lesson comes again, and its hint stays, until some of its notes are hit.
/// </summary>
public class IngameTutorial : NView
{
    public enum STATE
    {
        Step1_Wait,
        Step2_1_TouchNote,
        Step2_2_TouchNoteEnd,
        Step3_1_TouchLongNote,
        Step3_2_TouchLongNoteEnd,
        Step4_1_TouchLongNote2,
        Step4_2_TouchLongNote2End,
        Step5_1_NicePlay,
        Step5_2_NicePlayEnd,
        Step6_Congratulations,
    }

    private const float LeaveSeconds = 0.6f;

    /// <summary>One note in so many has to be hit.</summary>
    private const int NotesForHit = 3;

    /// <summary>When each state is over, in measures of the song.</summary>
    private static readonly float[] Marks = Array.ConvertAll(
    [
        ProjectInfo.InGameTutorialInfo.STEP_2_START, ProjectInfo.InGameTutorialInfo.STEP_2_END,
        ProjectInfo.InGameTutorialInfo.STEP_3_START, ProjectInfo.InGameTutorialInfo.STEP_3_END,
        ProjectInfo.InGameTutorialInfo.STEP_4_START, ProjectInfo.InGameTutorialInfo.STEP_4_END,
        ProjectInfo.InGameTutorialInfo.STEP_5_START, ProjectInfo.InGameTutorialInfo.STEP_5_END,
    ], ToMeasures);

    /// <summary>The four instructions and the congratulation, in their order.</summary>
    public SceneObject[] steps = [];

    private bool endOn;

    public STATE State { get; private set; }

    protected override void Start() => SetState(STATE.Step1_Wait);

    protected override void Update()
    {
        if (IngameView.Instance is not { Sequencer: { } song } view)
            return;
        // The pause menu can begin the play anew in the middle of a lesson.
        if (view.State is IngameView.STATE.Idle or IngameView.STATE.ReadyToStart)
            SetState(STATE.Step1_Wait);
        if (view.State == IngameView.STATE.ReadyToStart)
            view.GameFireRun();
        if (State < STATE.Step5_2_NicePlayEnd)
        {
            int tick = song.Tick, mark = TickOf((int)State, view);
            bool isLesson = State is STATE.Step2_1_TouchNote or STATE.Step3_1_TouchLongNote or STATE.Step4_1_TouchLongNote2;
            if (tick < mark)
                return;
            int end = isLesson ? TickOf((int)State + 1, view) : 0;
            if (!isLesson || IsLearned(view.Notes, mark, end))
                SetState(State + 1);
            else if (tick >= end)
                // One measure to make ready.
                view.GoBack(mark - view.Tempo.tickPerMeasure);
        }
        else if (State == STATE.Step5_2_NicePlayEnd && song.IsEnd())
        {
            view.Stop();
            SetState(STATE.Step6_Congratulations);
        }
    }

    public void SetState(STATE state)
    {
        State = state;
        // Odd states show a step, even ones are the time between.
        int shown = state == STATE.Step6_Congratulations ? steps.Length - 1 : (int)state % 2 == 1 ? (int)state / 2 : -1;
        for (int i = 0; i < steps.Length; i++)
            steps[i].SetActive(i == shown);
        if (state == STATE.Step6_Congratulations)
            TutorialControl.InGameTutorialDone = true;
    }

    /// <summary>The button of the congratulation.</summary>
    public void OnEnd()
    {
        if (endOn || IngameView.Instance is not { } view)
            return;
        endOn = true;
        view.PlaySfx(IngameView.INGAME_SFX.SELECT);
        view.FadeAndDo(LeaveSeconds, IngameView.EVENT.DeprecatedInterface_ClearTutorial);
    }

    private static bool IsLearned(FastArray<Note> notes, int from, int to)
    {
        int count = 0, hits = 0;
        for (int i = 0; i < notes.Count; i++)
            if (notes[i] is { IsPlayNote: true } note && note.Raw.tick >= from && note.Raw.tick < to)
            {
                count++;
                if (note.IsJudged && note.Judge != Note.JUDGEMENT.Miss)
                    hits++;
            }
        return hits * NotesForHit >= count;
    }

    private static int TickOf(int mark, IngameView view) => (int)(Marks[mark] * view.Tempo.tickPerMeasure);

    /// <param name="mark">Measure and beat, both counted from 1.</param>
    private static float ToMeasures(string mark)
    {
        string[] parts = mark.Split('-');
        return float.Parse(parts[0], CultureInfo.InvariantCulture) - 1 + (float.Parse(parts[1], CultureInfo.InvariantCulture) - 1) * 0.25f;
    }
}
