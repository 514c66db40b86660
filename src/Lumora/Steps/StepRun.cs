using System.Collections;

namespace Lumora.Steps;

/// <summary>
/// Plays the whole game from a text, one step a line, and tells of each line what came of it. A file ends with the first
/// step that fails; whoever writes the steps as they go may try another one.
/// </summary>
public sealed class StepRun
{
    private readonly TextReader lines;
    private readonly bool isTyped, isHeadless;
    private bool hasFailed, isOver;

    private StepRun(TextReader lines, bool isTyped, bool isHeadless) => (this.lines, this.isTyped, this.isHeadless) = (lines, isTyped, isHeadless);

    /// <param name="file">The steps; "-" stands for the standard input.</param>
    /// <param name="options">How to run.</param>
    /// <param name="begin">Opens the game.</param>
    /// <returns>The exit code of the process.</returns>
    public static int Run(string file, AppOptions options, Action begin)
    {
        // Only the answers go to the output.
        Log.ConsoleLevel = LogLevel.Warning;
        try
        {
            using TextReader lines = file == "-" ? Console.In : new StreamReader(file);
            StepRun run = new(lines, file == "-", options.Headless);
            int code = App.Run(options with { IsRead = true }, () =>
            {
                begin();
                StepPlayer player = new SceneObject("Steps").Add<StepPlayer>();
                player.StartTask(run.PlayAll(player));
            });
            if (!run.isOver && !run.isTyped)
                run.Answer("the game has ended");
            return run.hasFailed ? 1 : code;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Error(fault.Message);
            return 1;
        }
    }

    private IEnumerator PlayAll(StepPlayer player)
    {
        // Each step begins with what the player sees.
        yield return Until.EndOfFrame;
        while (!hasFailed || isTyped)
        {
            Task<string?> next = isTyped ? Task.Run(lines.ReadLine) : Task.FromResult(lines.ReadLine());
            // Without a window time passes in the steps alone.
            while (!next.IsCompleted && !isHeadless)
                yield return Until.EndOfFrame;
            if (next.GetAwaiter().GetResult() is not { } line)
                break;
            if (!StepPlayer.IsStep(line))
                continue;
            if (!isTyped)
                Console.WriteLine(line);
            string? failure = null;
            for (IEnumerator<Until?>? step = null; TryGoOn(ref step, player, line, ref failure);)
                yield return Until.EndOfFrame;
            Answer(failure);
        }
        isOver = true;
        Engine.Quit();
    }

    private void Answer(string? failure)
    {
        Console.WriteLine(failure is null ? "ok" : $"failed: {failure}");
        hasFailed |= failure is not null;
    }

    private static bool TryGoOn(ref IEnumerator<Until?>? step, StepPlayer player, string line, ref string? failure)
    {
        try
        {
            return (step ??= player.Do(line, Console.WriteLine).GetEnumerator()).MoveNext();
        }
        catch (Exception fault)
        {
            failure = fault is StepException ? fault.Message : $"{fault}";
            return false;
        }
    }
}
