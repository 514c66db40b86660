/*
 * Starts the program and turns its outcome into an exit code. Main sets the culture, sends --bench
 * straight to the benchmarks, and otherwise lets Run choose by the options: help, a single chart,
 * the gallery, or the whole game with its local server. Mistakes in the command line arrive as
 * FormatException and end in code 2 with the help text.
 */
using Lumora.Bench;
using Lumora.Steps;

namespace Lumora;

public static class Program
{
    public static int Main(string[] arguments)
    {
        AppCulture.Open();
        if (arguments is ["--bench", .. var words])
        {
            BenchRunner.Run(string.Join(' ', words));
            return 0;
        }
        try
        {
            return Run(new CommandLine(arguments));
        }
        catch (FormatException mistake)
        {
            Console.Error.WriteLine($"{mistake.Message}\n\n{CommandLine.Help}");
            return 2;
        }
        finally
        {
            if (!AppFolders.IsPersistent)
            {
                LocalServer.Stop();
                AppFolders.Close();
            }
        }
    }

    private static int Run(CommandLine line)
    {
        if (line.Has("--help"))
        {
            Console.WriteLine(CommandLine.Help);
            return 0;
        }
        // Has to be set before AppFolders.Open.
        if (line["--data"] is { } folder)
            AppFolders.Persistent = Path.GetFullPath(folder);
        AppFolders.Open();
        if (line["--chart"] is { } chart)
            return ChartRun.Run(new ChartRunOptions
            {
                Chart = chart,
                Difficulty = (IngameView.DIFFICULT_MODE)line.Number("--difficulty", 0, 0, 2),
                Auto = line.Has("--auto"),
                Touches = line["--touches"],
                App = line.AppOptions,
            });
        if (line.Has("--gallery") || line.Has("--show"))
            return App.Run(line.AppOptions, () => Gallery.Open(line["--show"]));
        // Scenes and server are prepared side by side; Parallel.Invoke returns only when both are
        // done.
        AppOptions options = line.AppOptions with { Prepare = () => Parallel.Invoke(GameScenes.Prepare, () => LocalServer.Start(line.ServerOptions)) };
        string? steps = line["--steps"];
        // Two games would write over each other's records.
        using IDisposable? claim = HandOver.Claim(line.Link ?? "");
        // The claim is held until Run returns. Without it a scripted run ends with 1, so that it
        // does not pass for a success, and a plain start with 0.
        if (claim is null)
        {
            Log.Warning("A game is open in this player's folder; --data gives this one another");
            return steps is null ? 0 : 1;
        }
        return steps is null
            ? App.Run(options, () => GameScenes.Boot(line.Link))
            : StepRun.Run(steps, options, () => GameScenes.Boot(line.Link));
    }
}
