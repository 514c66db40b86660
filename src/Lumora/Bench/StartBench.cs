using System.Diagnostics;

namespace Lumora.Bench;

/// <summary>From the command to a picture, in a process of its own.</summary>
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
        // One of another version may not get in any more.
        if (Directory.Exists(player))
            Directory.Delete(player, recursive: true);
        Run(null, "--data", player, "--steps", Path.Combine(AppFolders.Assets, "..", "tests", "Journeys", "parts", $"{journey}.steps"));
        File.WriteAllText(steps, step);
        return () => Run("ok", "--data", player, "--steps", steps);
    }

    private static Action Until(int frame)
    {
        string picture = Path.Combine(Path.GetTempPath(), "lumora-start.png");
        return () => Run($"Frame {frame} is drawn", "--shot", picture, "--frame", $"{frame}");
    }

    /// <param name="sign">The line that ends it; null to let it leave by itself. What the game still does before it leaves does not count.</param>
    /// <param name="arguments">What the game is told.</param>
    private static void Run(string? sign, params string[] arguments)
    {
        using Process game = Process.Start(new ProcessStartInfo("dotnet",
            [typeof(StartBench).Assembly.Location, "--headless", .. arguments]) { RedirectStandardOutput = true })!;
        bool isThere = sign is null;
        while (game.StandardOutput.ReadLine() is { } line)
            if (line == sign)
            {
                isThere = true;
                game.Kill();
            }
        game.WaitForExit();
        if (!isThere)
            throw new InvalidOperationException($"The game never said \"{sign}\"");
    }
}
