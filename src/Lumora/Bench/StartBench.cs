using System.Diagnostics;

namespace Lumora.Bench;

/// <summary>From the command to a picture, in a process of its own; the time to save the picture counts too.</summary>
internal static class StartBench
{
    [BenchCase("start to first frame", Steps = 9, WarmUp = 1)]
    private static Action FirstFrame() => Until(frame: 1);

    /// <summary>Everything that the whole game needs is open by then.</summary>
    [BenchCase("start to first frame of the entry scene", Steps = 9, WarmUp = 1)]
    private static Action EntryScene() => Until(frame: 4);

    private static Action Until(int frame)
    {
        string picture = Path.Combine(Path.GetTempPath(), "lumora-start.png");
        return () => Process.Start("dotnet", [typeof(StartBench).Assembly.Location, "--headless", "--shot", picture, "--frame", $"{frame}"]).WaitForExit();
    }
}
