namespace Lumora.Tests.Views;

/// <summary>The layers over the scenes, without a game below them.</summary>
public abstract class ViewsTest : EngineTest
{
    protected ViewsTest()
    {
        new SceneObject("Tasks").Add<CoroutineTaskManager>();
        Layouts.Create("Overlays/Layers", null);
    }

    /// <summary>Collects what a lock announces.</summary>
    protected static List<bool> Listen(int screenLock)
    {
        List<bool> heard = [];
        BroadcastTunnel<int, bool>.Add(screenLock, heard.Add);
        return heard;
    }

    /// <summary>Presses and lets go in the middle of an element.</summary>
    protected static void Click(Node node)
    {
        DeviceInput.FeedTouch(0, ScreenInfo.FromWorld(((CanvasNode)node).WorldRect.Center), TouchPhase.Began);
        Step();
        DeviceInput.FeedTouch(0, ScreenInfo.FromWorld(((CanvasNode)node).WorldRect.Center), TouchPhase.Ended);
        Step();
    }
}
