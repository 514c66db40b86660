/*
 * Measures a live theme's card whose angle grows by 5 before each step, so that there is something
 * new to draw. Open builds the popup, fills it with sample data and runs 300 frames before it
 * hands out the canvas. The second case also presents each frame to a headless window.
 */
namespace Lumora.Bench;

/// <summary>A card of a live theme that never rests.</summary>
internal static class ThemeBench
{
    [BenchCase("a live theme's card that turns")]
    private static Action Turn()
    {
        LiveThemeCanvas canvas = Open();
        return () =>
        {
            canvas.torque.Angle += 5;
            Engine.Step();
        };
    }

    // On a machine without a graphics card most of it is the filling of areas.
    [BenchCase("the same, shown on the whole screen", Steps = 300)]
    private static Action ShownTurn()
    {
        // No size is given here; if the window is null, only the turn and the step are measured.
        Window? window = Window.Open(new() { Headless = true });
        LiveThemeCanvas canvas = Open();
        return () =>
        {
            canvas.torque.Angle += 5;
            Engine.Step();
            window?.Present();
        };
    }

    private static LiveThemeCanvas Open()
    {
        Clock.SetSource(static () => Clock.RealTime);
        SceneObject screen = new("Screen", onCanvas: true);
        screen.Add<Canvas>();
        screen.Add<CoroutineTaskManager>();
        SceneObject shown = Layouts.Create("Custom/Popup_LiveTheme", screen.Node)!;
        Samples.Fill("Custom/Popup_LiveTheme", shown);
        // Lets file reading and the first frames pass here, so that they weigh less on the
        // measured steps.
        for (int i = 0; i < 300; i++)
        {
            WWWFile.Update();
            Engine.Step();
            Thread.Sleep(1);
        }
        return shown.GetInChildren<LiveThemeCanvas>()!;
    }
}
