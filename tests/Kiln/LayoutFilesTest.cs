using Kiln;
using Xunit;

namespace Lumora.Tests.Kiln;

public class LayoutFilesTest : EngineTest
{
    [Fact]
    public void Every_layout_opens_and_is_complete()
    {
        SceneObject screen = new("screen", onCanvas: true);
        screen.Add<Canvas>();
        foreach (string path in Layouts.All)
        {
            SceneObject? made = Layouts.Create(path, screen.Node);
            Step();
            if (made is null)
                Log.Error($"{path} makes nothing");
            made?.DestroyNow();
        }
        Assert.Empty(Logged.Where(static it => it.Level != LogLevel.Info).Select(static it => it.Text));
    }
}
