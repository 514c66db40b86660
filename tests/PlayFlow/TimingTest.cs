namespace Lumora.Tests.PlayFlow;

/// <summary>What one hears, sees and hits happens at the same time.</summary>
public class TimingTest : PlayRoadTest
{
    [Fact]
    public void Song_and_judgement_keep_to_one_clock_also_after_pauses()
    {
        Play();
        StepUntil(static () => View.AudioHandle >= 0);
        Queue<Note> coming = new(View.Notes.Where(static it => it.IsPlayNote));
        List<float> off = [];
        for (int frame = 0; frame < 720; frame++)
        {
            Step();
            if (frame is 60 or 300)
                View.OpenPausePopup();
            else if (frame is 70 or 310)
                View.OnClickResume();
            if (View.IsPaused)
                continue;
            float heard = MiniAudioCS.GetSecTime(View.AudioHandle);
            off.Add(heard - View.AudioSyncSec);
            // Whoever touches a note when it is heard touches it on time.
            if (coming.TryPeek(out Note? note) && heard >= note.SecOrigin)
                off.Add(coming.Dequeue().SecCali - (View.Sequencer!.Sec - (heard - note.SecOrigin)));
        }
        Assert.Empty(coming);
        Assert.InRange(off.Max(MathF.Abs), 0, 0.005f);
    }

    [Fact]
    public void The_calibration_finds_a_delay_and_takes_it_away()
    {
        foreach (double delay in new[] { 0.06, -0.045 })
        {
            Play(GameControl.PLAYMODE_TYPE.AutoSync);
            IngameAutoSync guide = IngameLoadingScene.Datas.LoadedIngameAutoSync!;
            StepUntil(() => guide.State == IngameAutoSync.STATE.Step1_CheckYourRhythmReady);
            // Two missed notes say nothing about the others.
            Touch(delay, skipped: 2);
            guide.OnTouchToStart();
            StepUntil(() => guide.State == IngameAutoSync.STATE.Step4_1_Nice);
            Assert.Equal(delay, guide.TotalSyncSec, 0.01);

            Touch(delay);
            guide.OnReplayAndSyncApply();
            StepUntil(static () => View.State == IngameView.STATE.Running && View.Sequencer!.Sec > 7);
            Assert.All(View.Notes.Where(static it => it.IsPlayNote && it.IsJudged), static it => Assert.InRange(it.JudgeRate, 0.95f, 1f));
            StepUntil(() => guide.State == IngameAutoSync.STATE.Step8_Great);
            Press(Key.Escape);
            StepUntil(static () => SceneControl.SceneId == Home && !SceneControl.IsSceneChanging);
            Assert.Equal((float)delay, Setting.Calibration, 0.01f);
        }

        // Whoever leaves early keeps what there was. The guide is not seen before the play.
        GameControl.StartPlay(GameControl.PLAYMODE_TYPE.AutoSync, Home);
        StepUntil(static () => SceneControl.SceneId == SceneControl.SCENE_TYPE.IngameLoading && IngameLoadingScene.Datas.LoadedIngameAutoSync is not null);
        Step();
        Assert.False(IngameLoadingScene.Datas.LoadedIngameAutoSync!.board.ActiveSelf);
        StepUntil(static () => IngameLoadingScene.Datas.LoadedIngameAutoSync!.State == IngameAutoSync.STATE.Step1_CheckYourRhythmReady);
        Assert.Equal(0, Setting.Calibration);
        Press(Key.Escape);
        StepUntil(static () => SceneControl.SceneId == Home && !SceneControl.IsSceneChanging);
        Assert.Equal(-0.045f, Setting.Calibration, 0.01f);
    }

    /// <summary>Touches every note of the coming round so many seconds after it is heard, with a little of a human hand.</summary>
    private static void Touch(double delay, int skipped = 0) =>
        View.Object.GetOrAdd<Hand>().Presses = new(View.Notes.Where(static it => it.IsPlayNote).Skip(skipped)
            .Select((note, i) => (note.SecOrigin + IngameView.DefaultCalibrationSec + delay + 0.012 * (i % 3 - 1), note.ChannelId)));

    /// <summary>Reports fingers as a screen does: with the time at which they came down.</summary>
    [RunOrder(1)]
    private sealed class Hand : Component
    {
        public Queue<(double Sec, int Channel)> Presses { get; set; } = [];

        protected internal override void LateUpdate()
        {
            if (View.State != IngameView.STATE.Running || !Presses.TryPeek(out var press) || press.Sec > View.Sequencer!.Sec + Clock.RealDelta)
                return;
            Presses.Dequeue();
            Vector2 place = PlayField.ToScreen(View.Field.Lanes.BottomCenPos[press.Channel]);
            DeviceInput.FeedTouch(1, place, TouchPhase.Began, Clock.Now + press.Sec - View.Sequencer.Sec);
            DeviceInput.FeedTouch(1, place, TouchPhase.Ended);
        }
    }
}
