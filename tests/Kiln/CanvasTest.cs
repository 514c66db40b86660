/*
 * Gives a test a screen canvas and lets it place components and send input in design coordinates.
 * Put builds a component under a node, and Finger feeds one touch through At and steps the engine.
 * Tap and Swipe are chains of Finger calls, so they take several steps.
 */
namespace Lumora.Tests.Kiln;

/// <summary>A canvas and a finger; places are counted from the screen's upper left corner, as designs have them.</summary>
public abstract class CanvasTest : EngineTest
{
    protected Node Screen { get; }

    protected CanvasTest() => Screen = NewCanvas("Screen").Node;

    protected static Canvas NewCanvas(string name, int order = 0)
    {
        Canvas canvas = new SceneObject(name, onCanvas: true).Add<Canvas>();
        canvas.Order = order;
        return canvas;
    }

    protected static T Put<T>(Node parent, string name, float x, float y, float width, float height, Action<T>? set = null) where T : Component, new()
    {
        // The object stays inactive until its layout and set are done, so the component first
        // becomes active with its final values.
        CanvasNode node = new SceneObject(name, parent, active: false).CanvasNode!;
        node.AnchorMin = node.AnchorMax = node.Pivot = new(0, 1);
        node.SizeDelta = new(width, height);
        // Y grows upwards here, so a design's 30 down from the corner becomes -30.
        node.AnchoredPosition = new(x, -y);
        T component = node.Object.Add<T>();
        set?.Invoke(component);
        node.Object.SetActive(true);
        return component;
    }

    protected static void Finger(float x, float y, TouchPhase phase, int finger = 0)
    {
        DeviceInput.FeedTouch(finger, At(x, y), phase);
        Step();
    }

    protected static void Tap(float x, float y)
    {
        Finger(x, y, TouchPhase.Began);
        Finger(x, y, TouchPhase.Ended);
    }

    /// <summary>Down at one place, up at another, with ten moves between.</summary>
    protected static void Swipe(Vector2 from, Vector2 to, int frames = 10)
    {
        Finger(from.X, from.Y, TouchPhase.Began);
        // The last move, with i equal to frames, already reaches the goal, so lifting the finger
        // adds no distance.
        for (int i = 1; i <= frames; i++)
        {
            Vector2 at = Vector2.Lerp(from, to, i / (float)frames);
            Finger(at.X, at.Y, TouchPhase.Moved);
        }
        Finger(to.X, to.Y, TouchPhase.Ended);
    }

    protected static void Press(Key key)
    {
        DeviceInput.FeedKey(key, true);
        DeviceInput.FeedKey(key, false);
        // One frame shows the key going down, the next shows it going up.
        Step(2);
    }

    protected static Vector2 At(float x, float y) => new(x, ScreenInfo.Height - y);
}
