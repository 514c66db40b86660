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

    /// <summary>Steps until a popup is in front again, and stays there: between an answer and what it opens lie some frames.</summary>
    /// <param name="meanwhile">Answers in each frame what has come over it.</param>
    protected static void StepBackTo<T>(Action meanwhile) where T : Popup
    {
        const int Enough = 60;
        int quiet = 0;
        StepUntil(() =>
        {
            meanwhile();
            bool isBack = Popup.Focused is T { IsOpened: true } popup && !popup.contentsBase.transform.IsHideTransform() && !LoadingIndicator.IsActive;
            quiet = isBack ? quiet + 1 : 0;
            return quiet > Enough;
        });
    }
}
