/*
 * Draws 10,000 sprites a frame from one atlas entry, once without a window and once with a small
 * headless one. Both cases add the same Swarm layer, and the second adds only Present to the
 * measured action.
 */
using SkiaSharp;

namespace Lumora.Bench;

internal static class GraphicsBench
{
    private const int Count = 10_000;

    private sealed class Swarm : ScreenLayer
    {
        private readonly Sprite star = Atlas.Add("star", 64, 64, static canvas => canvas.Clear(SKColors.Gold));

        protected override void Draw(Painter painter)
        {
            float time = Clock.Frame * 0.02f;
            for (int i = 0; i < Count; i++)
            {
                // The place follows from the index, and x also swings by up to 20 either way.
                // Index 50 gives 1850 % 1700 - 850 = -700 before the swing, and 2650 % 950 - 475 =
                // 275 for y.
                Vector2 place = new(i * 37 % 1700 - 850 + MathF.Sin(time + i) * 20, i * 53 % 950 - 475);
                painter.Quad(star.Texture, new(place.X, place.Y, 20, 20), star.Uv, Color.White, Matrix4x4.Identity);
            }
        }
    }

    [BenchCase("10,000 moving sprites from one atlas")]
    private static Action Sprites()
    {
        new SceneObject("swarm").Add<Swarm>();
        return () => Engine.Step();
    }

    // The window is tiny, so that a machine without a graphics card does not measure its own filling of areas.
    [BenchCase("10,000 moving sprites, shown in a window", Steps = 300)]
    private static Action ShownSprites()
    {
        // This may be null; then the action measures the step alone.
        Window? window = Window.Open(new() { Headless = true, WindowSize = (64, 36) });
        new SceneObject("swarm").Add<Swarm>();
        return () =>
        {
            Engine.Step();
            window?.Present();
        };
    }
}
