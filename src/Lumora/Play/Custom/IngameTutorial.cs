using System.Globalization;

namespace Lumora;

/// <summary>
/// Guides through the first play: it starts the song, tells at fixed places of it what is to be done, and congratulates
/// at the end.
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

    /// <summary>When each state is over: measure and beat, both counted from 1.</summary>
    private static readonly string[] Marks =
    [
        ProjectInfo.InGameTutorialInfo.STEP_2_START, ProjectInfo.InGameTutorialInfo.STEP_2_END,
        ProjectInfo.InGameTutorialInfo.STEP_3_START, ProjectInfo.InGameTutorialInfo.STEP_3_END,
        ProjectInfo.InGameTutorialInfo.STEP_4_START, ProjectInfo.InGameTutorialInfo.STEP_4_END,
        ProjectInfo.InGameTutorialInfo.STEP_5_START, ProjectInfo.InGameTutorialInfo.STEP_5_END,
    ];

    /// <summary>The four instructions and the congratulation, in their order.</summary>
    public SceneObject[] steps = [];

    private bool isOn, endOn;

    public STATE State { get; private set; }

    protected override void Start() => SetState(STATE.Step1_Wait);

    protected override void Update()
    {
        if (IngameView.Instance is not { Sequencer: { } song } view)
            return;
        if (!isOn)
        {
            if (view.State != IngameView.STATE.ReadyToStart)
                return;
            isOn = true;
            view.GameFireRun();
        }
        if (State < STATE.Step5_2_NicePlayEnd)
        {
            if (song.Measure + 1 >= MeasureOf(Marks[(int)State]))
                SetState(State + 1);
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

    private static float MeasureOf(string mark)
    {
        string[] parts = mark.Split('-');
        return float.Parse(parts[0], CultureInfo.InvariantCulture) + (float.Parse(parts[1], CultureInfo.InvariantCulture) - 1) * 0.25f;
    }
}
