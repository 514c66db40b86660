namespace Kiln;

/// <summary>The program's loop: what the player does goes in, a frame comes out, sixty times a second.</summary>
public static class App
{
    private const int FramesBeforeShot = 120;

    /// <param name="options">How to run.</param>
    /// <param name="begin">Loads what the first frame shows.</param>
    /// <returns>The exit code of the process.</returns>
    public static int Run(AppOptions options, Action begin)
    {
        bool isSeen = !options.Headless || options.Shot is not null;
        Renderer.IsOn = isSeen || options.IsRead;
        if (Renderer.IsOn)
            VectorArt.WarmUp();
        Task prepared = Task.Run(options.Prepare ?? (static () => { }));
        using Window? window = isSeen ? Window.Open(options) : null;
        if (isSeen && window is null)
            return 1;
        SoundOutput.IsStepped = options.Headless;
        if (options.Headless)
        {
            Clock.SetSource(static () => Clock.RealTime);
            Clock.SetCalendar(Clock.UtcNow);
        }
        try
        {
            prepared.Wait();
            begin();
            return RunFrames(options, window);
        }
        finally
        {
            Renderer.IsOn = true;
            if (options.Headless)
            {
                Clock.SetCalendar(null);
                Clock.SetSource(null);
            }
            Prefs.Save();
        }
    }

    private static int RunFrames(AppOptions options, Window? window)
    {
        Pace pace = new();
        for (int frame = 1; !Engine.IsQuitting; frame++)
        {
            // What nobody sees is drawn only for the picture to be saved, and a little before, so that art and layout are ready.
            if (window is not null && !Window.IsSeen && !options.IsRead)
                Renderer.IsOn = options.Shot is not null && frame > options.ShotFrame - FramesBeforeShot;
            window?.ReadEvents();
            bool isSaved = options.Shot is not null && frame >= options.ShotFrame;
            if (isSaved)
                window!.Device.ForgetPicture();
            Renderer.IsShown = isSaved || options.Headless || pace.DrawsNextFrame(window is { IsCalm: true });
            Engine.Step();
            if (isSaved)
            {
                window!.Device.Finish();
                Log.Info($"Frame {frame} is drawn");
                return window.Save(options.Shot!) ? 0 : 1;
            }
            if (Renderer.IsShown && window is not null)
            {
                window.Present();
                if (pace.IsHeldBack())
                    window.Device.Follow(0);
            }
            if (options.Headless)
                Background.GiveTime();
            else
                pace.WaitForNextFrame(window?.RefreshRate ?? 0);
        }
        return Engine.ExitCode;
    }
}
