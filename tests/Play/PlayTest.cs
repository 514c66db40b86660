namespace Lumora.Tests.Play;

/// <summary>Plays charts without a window, as fast as frames go. Charts run at 960 ticks a second.</summary>
public abstract class PlayTest : EngineTest
{
    protected const int TicksPerSec = 960;

    private readonly string folder = Directory.CreateTempSubdirectory("play").FullName;

    protected PlayTest()
    {
        Renderer.IsOn = false;
        seq.seq_open(2, 2, 2);
        IngameView.ResetSwitches();
        IngameView.EnableThemeBonus = false;
        IngameView.IsLogin = true;
    }

    public override void Dispose()
    {
        base.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>Path of a chart with these notes, given as "second channel property", one a line.</summary>
    protected string Chart(string notes, int type = 104, double end = 0, string more = "")
    {
        var events = new List<string>();
        double last = 0;
        foreach (string line in notes.Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
        {
            string[] fields = line.Split(' ');
            last = double.Parse(fields[0], System.Globalization.CultureInfo.InvariantCulture);
            events.Add($"event {(int)Math.Round(last * TicksPerSec)} {fields[1]} 2 {fields[2]} 0");
        }
        string path = Path.Combine(folder, "chart.seq");
        File.WriteAllText(path, $"""
            SEQ 1
            type {type}
            tpb 480
            end {(int)((end > 0 ? end : last + 2) * TicksPerSec)}
            tempo 0 120 4
            event 0 31 1 0 0
            {string.Join('\n', events)}
            {more}
            """);
        return path;
    }

    /// <summary>A play whose song has just begun.</summary>
    protected static IngameView Start(string chart, IngameView.DIFFICULT_MODE difficulty = IngameView.DIFFICULT_MODE.Easy, string touches = "",
        Action<IngameLoadingDatas>? prepare = null)
    {
        SceneObject play = Layouts.Create("Scenes/IngameScene", null)!;
        IngameView view = play.Get<IngameView>()!;
        play.Add<TouchScript>().Read(touches);
        view.SetDifficult(difficulty);
        view.SetLoadingDatas(ChartLoader.Load(chart, difficulty));
        prepare?.Invoke(view.LoadingDatas!);
        view.Load();
        while (view.State != IngameView.STATE.Running)
            Step();
        return view;
    }

    protected static void RunTo(IngameView view, double sec)
    {
        while (view.State == IngameView.STATE.Running && !view.IsGameOver && view.Sequencer!.Sec < sec)
            Step();
    }

    protected static void RunToEnd(IngameView view) => RunTo(view, double.MaxValue);

    /// <summary>First letters of the judgements of all play notes: M, G, P, S, and - for none.</summary>
    protected static string Judgements(IngameView view) =>
        string.Concat(view.Notes.Where(it => it.IsPlayNote).Select(it => "MGPS-"[(int)it.Judge]));
}
