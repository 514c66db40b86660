/*
 * Measures engine steps over the Stage/Title layout, which is built once on a canvas before the
 * measuring.
 */
namespace Lumora.Bench;

internal static class StageBench
{
    [BenchCase("the title's stage with its crowd")]
    private static Action Title()
    {
        SceneObject screen = new("Screen", onCanvas: true);
        screen.Add<Canvas>();
        Layouts.Create("Stage/Title", screen.Node);
        return () => Engine.Step();
    }
}
