namespace Kiln;

/// <summary>One frame, from top to bottom, and the state that lives as long as the program.</summary>
public static class Engine
{
    /// <summary>The game's speed is counted in frames as well as in seconds.</summary>
    public const double FrameSeconds = 1.0 / 60.0;

    /// <summary>The one source of chance; tests put a seeded one here.</summary>
    public static Random Random { get; set; } = NewRandom();

    public static bool IsPaused { get; private set; }

    /// <summary>Someone asked the program to end; the loop leaves after this frame.</summary>
    public static bool IsQuitting { get; private set; }

#pragma warning disable RS0030 // The one place that makes chance out of nothing.
    /// <summary>For work beside the frames, which cannot share <see cref="Random"/>.</summary>
    public static Random NewRandom() => new();
#pragma warning restore RS0030

    /// <summary>How the process ends; 0 when all went well.</summary>
    public static int ExitCode { get; private set; }

    /// <summary>Runs exactly one frame. Every stage sees what the stages above it did in the same frame.</summary>
    public static void Step(double seconds = FrameSeconds)
    {
        Clock.Advance(seconds);
        DeviceInput.BeginFrame();
        CanvasInput.Dispatch();
        Background.PublishFinished();
        Scenes.PublishLoaded();
        World.RunStarts();
        World.RunUpdates();
        FrameTasks.Run(frameEnd: false);
        AnimationPlayer.RunAll();
        World.RunLateUpdates();
        Renderer.DrawFrame();
        FrameTasks.Run(frameEnd: true);
        World.RemoveDoomed();
    }

    /// <summary>The window was minimised or restored.</summary>
    public static void SetPaused(bool paused)
    {
        if (IsPaused == paused)
            return;
        IsPaused = paused;
        World.Tell(component => component.OnPause(paused));
    }

    public static void Quit(int exitCode = 0)
    {
        if (IsQuitting)
            return;
        IsQuitting = true;
        ExitCode = exitCode;
        World.Tell(static component => component.OnQuit());
    }

    /// <summary>Back to the state of a program that has just begun; every test starts here.</summary>
    public static void Reset()
    {
        World.Clear(keptToo: true);
        World.RemoveDoomed();
        FrameTasks.Reset();
        Background.Reset();
        Scenes.Reset();
        Layouts.Reset();
        AnimationPlayer.Reset();
        DeviceInput.Reset();
        CanvasInput.Reset();
        Prefs.Reset();
        Secrets.Reset();
        Reachability.Reset();
        Clock.Reset();
        Fonts.Reset();
        Log.Reset();
        Renderer.IsOn = Renderer.IsShown = true;
        Renderer.IsLively = false;
        ScreenInfo.StaysAwake = ScreenInfo.KeepsSharpness = false;
        Random = NewRandom();
        IsPaused = IsQuitting = false;
        ExitCode = 0;
    }
}
