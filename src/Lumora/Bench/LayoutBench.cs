/*
 * Measures a popup's creation from its layout, one engine step with it and its immediate removal,
 * on a canvas that stays.
 */
namespace Lumora.Bench;

internal static class LayoutBench
{
    [BenchCase("a popup that opens")]
    private static Action Popup()
    {
        SceneObject stage = new("stage", onCanvas: true);
        stage.Add<Canvas>();
        return () =>
        {
            SceneObject popup = Layouts.Create("Frames/Popup", stage.Node)!;
            Engine.Step();
            popup.DestroyNow();
        };
    }
}
