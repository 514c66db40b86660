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

    /// <summary>Of a player who has been there before.</summary>
    [BenchCase("start to the lobby", Steps = 9, WarmUp = 2)]
    private static Action Lobby()
    {
        string steps = Path.Combine(Path.GetTempPath(), "lumora-start.steps"), player = Path.Combine(Path.GetTempPath(), "lumora-start");
        if (!Directory.Exists(player))
            Run("--data", player, "--headless", "--steps", Path.Combine(AppFolders.Assets, "..", "tests", "Journeys", "parts", "new-player.steps"));
        File.WriteAllText(steps, "wait scene LobbyScene\n");
        return () => Run("--data", player, "--steps", steps);
    }

    private static Action Until(int frame)
    {
        string picture = Path.Combine(Path.GetTempPath(), "lumora-start.png");
        return () => Run("--shot", picture, "--frame", $"{frame}");
    }

    private static void Run(params string[] arguments) =>
        Process.Start(new ProcessStartInfo("dotnet", [typeof(StartBench).Assembly.Location, "--headless", .. arguments]) { RedirectStandardOutput = true })!.WaitForExit();
}
