using System.Text.Json;

namespace Lumora;

/// <summary>
/// Plays one chart file by itself, without cards, login or menus, and prints as one line what came of it. Without a
/// window the song runs as fast as the machine can.
/// </summary>
public sealed class ChartRun
{
    private readonly FrameMeter meter;
    private readonly IngameView view;
    private string? end;

    private ChartRun(ChartRunOptions options, IngameLoadingDatas datas, string? touches)
    {
        SceneObject play = Layouts.Create("Scenes/IngameScene", null)!;
        view = play.Get<IngameView>()!;
        meter = play.Add<FrameMeter>();
        play.Add<WindowWatch>();
        if (touches is not null)
            play.Add<TouchScript>().Read(touches);
        view.AddEvent((int)IngameView.EVENT.Clear, (_, _) => End("clear"));
        view.AddEvent((int)IngameView.EVENT.Gameover, (_, _) => End("gameover"));
        // There is nowhere else to go.
        view.AddEvent((int)IngameView.EVENT.SelectMusic, static (_, _) => Engine.Quit());
        view.AddEvent((int)IngameView.EVENT.Lobby, static (_, _) => Engine.Quit());
        view.IsAutoPlay = options.Auto;
        view.SetDifficult(options.Difficulty);
        view.SetLoadingDatas(datas);
        view.Load();
    }

    /// <returns>The exit code of the process.</returns>
    public static int Run(ChartRunOptions options)
    {
        // Only the result goes to the output.
        Log.ConsoleLevel = LogLevel.Warning;
        LocaleControl.Open();
        // The run has the sequencer to itself, whatever is open there.
        seq.seq_close();
        seq.seq_open(2, 2, 2);
        IngameView.ResetSwitches();
        IngameView.EnableCardData = IngameView.EnableThemeBonus = IngameView.EnableNetwork = false;
        IngameView.IsLogin = true;
        // Chance decides when a song begins, and so how its frames round: a result must not depend on it.
        if (options.App.Headless)
            Engine.Random = new Random(0);
        else
            MiniAudioCS.StartUp(Log.Info, Log.Warning, Log.Warning);
        ChartRun? run = null;
        try
        {
            string? touches = options.Touches is null ? null : File.ReadAllText(options.Touches);
            if (Load(options) is not { } datas)
                return 1;
            int code = App.Run(options.App, () => run = new(options, datas, touches));
            if (run?.end is null)
                return code;
            Console.WriteLine(run.Report());
            return code;
        }
        catch (Exception cause) when (cause is InvalidOperationException or FormatException or IOException or UnauthorizedAccessException)
        {
            Log.Error(cause.Message);
            return 1;
        }
        finally
        {
            MiniAudioCS.CleanUp();
            seq.seq_close();
        }
    }

    /// <summary>Null for a chart that cannot be opened; the sequencer has told why.</summary>
    private static IngameLoadingDatas? Load(ChartRunOptions options)
    {
        try
        {
            return ChartLoader.Load(options.Chart, options.Difficulty);
        }
        catch (InvalidOperationException) when (seq.seq_error() is seq.SEQ_ERROR_DATA_BAD_FILE or seq.SEQ_ERROR_STREAM_CANNOT_OPEN)
        {
            return null;
        }
    }

    private void End(string how)
    {
        end ??= how;
        Engine.Quit();
    }

    private string Report()
    {
        view.Score.CalcIngameScore(out _, out int score, out _);
        return JsonSerializer.Serialize(new
        {
            end,
            score,
            maxCombo = view.ComboCountMax,
            miss = view.JudgementCount[(int)Note.JUDGEMENT.Miss],
            good = view.JudgementCount[(int)Note.JUDGEMENT.Good],
            perfect = view.JudgementCount[(int)Note.JUDGEMENT.Perfect],
            superPerfect = view.JudgementCount[(int)Note.JUDGEMENT.SuperPerfect],
            life = IngameView.CurrentLifeGauge,
            // What the play never came to stands as missed here; the counts above leave it out, as results do.
            notes = from note in view.Notes
                    where note.IsPlayNote
                    let judge = note.IsJudged ? note.Judge : Note.JUDGEMENT.Miss
                    select new { id = note.Id, judge = judge.ToString(), sec = note.IsJudged ? note.JudgeSec : view.Sequencer!.Sec },
            frameMs = new { median = meter.TimeBelow(0.5), p99 = meter.TimeBelow(0.99) },
            allocatedPerFrame = meter.AllocatedPerFrame,
        });
    }

    /// <summary>Nobody can play in a minimised window.</summary>
    private sealed class WindowWatch : Component
    {
        protected override void OnPause(bool paused)
        {
            if (paused)
                IngameView.Instance?.AppSuspend();
            else
                IngameView.Instance?.AppResume();
        }
    }
}
