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

    /// <summary>The intro is part of it, in frames that follow each other without a pause.</summary>
    [BenchCase("start to \"touch to start\"", Steps = 9, WarmUp = 2)]
    private static Action Title() => Until("first-title", "wait text \"タッチしてスタート\"");

    [BenchCase("start to the lobby", Steps = 9, WarmUp = 2)]
    private static Action Lobby() => Until("new-player", "wait scene LobbyScene");

    /// <summary>Of a player who has been there before.</summary>
    /// <param name="journey">What the player has been through, without its folder and ending.</param>
    /// <param name="step">Waits for the end.</param>
    private static Action Until(string journey, string step)
    {
        string player = Path.Combine(Path.GetTempPath(), $"lumora-start-{journey}"), steps = $"{player}.steps";
        if (!Directory.Exists(player))
            Run("--data", player, "--headless", "--steps", Path.Combine(AppFolders.Assets, "..", "tests", "Journeys", "parts", $"{journey}.steps"));
        File.WriteAllText(steps, step);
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
