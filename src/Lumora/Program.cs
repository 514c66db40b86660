using Lumora.Bench;

namespace Lumora;

public static class Program
{
    public static int Main(string[] arguments)
    {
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
    }

    private static int Run(CommandLine line)
    {
        if (line.Has("--help"))
        {
            Console.WriteLine(CommandLine.Help);
            return 0;
        }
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
        // Two games would write over each other's records.
        if (line.AppOptions is { Headless: false, Shot: null } && HandOver.Send(line.Link ?? ""))
            return 0;
        return App.Run(line.AppOptions with { Prepare = GameScenes.Prepare }, () => GameScenes.Boot(line.Link));
    }
}
