/*
 * Opens the layouts that Layouts knows, one after another on a canvas, and gathers their faults
 * into one list, so that a single run shows them together.
 */
namespace Lumora.Tests.Kiln;

public class LayoutFilesTest : EngineTest
{
    [Fact]
    public void Every_layout_is_complete_and_opens()
    {
        SceneObject screen = new("screen", onCanvas: true);
        screen.Add<Canvas>();
        List<string> problems = [];
        foreach (string path in Layouts.All)
        {
            problems.AddRange(Layouts.Check(path).Select(static it => it.ToString()));
            // A scene that wakes starts the game.
            if (path.StartsWith("Scenes/", StringComparison.Ordinal))
                continue;
            SceneObject? made = Layouts.Create(path, screen.Node);
            Step();
            made?.DestroyNow();
        }
        // Check and Create can report the same fault; Union lists it once.
        Assert.Empty(problems.Union(Errors));
    }
}
