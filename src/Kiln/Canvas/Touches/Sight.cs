using System.Numerics;
using Label = Kiln.Text;

namespace Kiln;

/// <summary>A text, or a thing that a finger can press or drag, as a player sees it on a canvas.</summary>
/// <param name="Object">The object that carries it.</param>
/// <param name="Text">What it says; null for a thing.</param>
/// <param name="Area">The part of it that is seen, in world space.</param>
public readonly record struct Sight(SceneObject Object, string? Text, Rect Area)
{
    private static readonly Rect Screen = new(-ScreenInfo.Width / 2f, -ScreenInfo.Height / 2f, ScreenInfo.Width, ScreenInfo.Height);

    /// <summary>All that is seen, as it was drawn last; what lies in front comes last.</summary>
    public static List<Sight> ReadAll()
    {
        List<Sight> seen = [];
        foreach (ScreenLayer layer in Renderer.Layers)
            if (layer is Canvas { IsRunning: true, CanvasNode: { IsHidden: false } root } canvas)
                Read(canvas, root, canvas.AlphaAbove, Screen, seen);
        return seen;
    }

    /// <summary>The object that a finger meets at a point of world space.</summary>
    public static SceneObject? Touched(Vector2 point) => CanvasHits.FrontMost(point);

    /// <summary>What a finger presses that comes down on an object: that or the nearest above it; null for nothing.</summary>
    public static SceneObject? Pressed(SceneObject? touched) => CanvasInput.FindPressed(touched);

    private static void Read(Canvas canvas, CanvasNode node, float alpha, Rect clip, List<Sight> seen)
    {
        List<Component> components = node.Object.ComponentList;
        if (components.Exists(it => it is Canvas && it != canvas))
            return;
        foreach (Component component in components)
            if (component is CanvasGroup { IsRunning: true } group)
                alpha *= group.Alpha;
        if (alpha <= 0)
            return;
        if (components.Exists(static it => it is IPressable or IClickable or IDraggable && it.IsRunning))
            Add(null, node.WorldRect);
        foreach (Component component in components)
            if (component is Label { IsRunning: true, Tint.A: > 0, Words: var words } text && !string.IsNullOrWhiteSpace(words))
                Add(words, text.WorldArea);
            else if (component is Clip { IsRunning: true } cut)
                clip = clip.Intersect(cut.WorldArea);
        foreach (Node child in node.ChildList)
            if (child is CanvasNode { Object.ActiveSelf: true, IsMovedAway: false } below)
                Read(canvas, below, alpha, clip, seen);

        void Add(string? text, Rect area)
        {
            area = area.Intersect(clip);
            if (area is { Width: > 0, Height: > 0 })
                seen.Add(new(node.Object, text, area));
        }
    }
}
