using System.Numerics;

namespace Kiln;

/// <summary>
/// Finds what lies in front at a point of world space. Beside the screen, in a window of another shape, it is what reaches
/// the edge there: nobody sees what else waits outside.
/// </summary>
internal static class CanvasHits
{
    public static SceneObject? FrontMost(Vector2 point)
    {
        List<ScreenLayer> layers = Renderer.Layers;
        for (int i = layers.Count - 1; i >= 0; i--)
            if (layers[i] is Canvas { IsRunning: true, CanvasNode: { IsHidden: false } root } canvas && IsOpen(root)
                && Search(canvas, root, OnScreen(point), point) is { } found)
                return found;
        return null;
    }

    private static Vector2 OnScreen(Vector2 point) => Vector2.Clamp(point, Painter.WholeScreen.Min + Vector2.One, Painter.WholeScreen.Max - Vector2.One);

    /// <summary>In the rectangle as it is at rest: a button that shrinks below the finger does not lose it.</summary>
    public static bool Contains(CanvasNode node, Vector2 point) => Lies(node, point) || Lies(node, OnScreen(point));

    private static bool Lies(CanvasNode node, Vector2 point)
    {
        Rect area = node.WorldRect;
        Vector2 reach = area.Size / (2 * Math.Max(node.Zoom, 0.1f)), away = Vector2.Abs(point - area.Center);
        if (away.X > reach.X || away.Y > reach.Y)
            return false;
        Matrix4x4 m = node.LocalToWorld;
        if (m.M12 == 0 && m.M21 == 0)
            return true;
        Vector3 local = node.ToLocal(new(point, m.M43));
        return node.Rect.Contains(new(local.X, local.Y));
    }

    /// <summary>A canvas within another one obeys the groups above it.</summary>
    private static bool IsOpen(CanvasNode root)
    {
        for (Node? above = root.Parent; above is not null; above = above.Parent)
            if (above.Object.Get<CanvasGroup>() is { IsRunning: true, TakesTouches: false })
                return false;
        return true;
    }

    /// <param name="point">On the screen.</param>
    /// <param name="touched">Where the finger is, for what can be seen beside the screen.</param>
    private static SceneObject? Search(Canvas canvas, CanvasNode node, Vector2 point, Vector2 touched)
    {
        List<Component> components = node.Object.ComponentList;
        for (int i = 0; i < components.Count; i++)
            switch (components[i])
            {
                case Canvas other when other != canvas:
                case CanvasGroup { IsRunning: true, TakesTouches: false }:
                    return null;
                case Clip { IsRunning: true } clip:
                    if (clip.ReachesWindow)
                        point = touched;
                    if (!clip.WorldArea.Contains(point))
                        return null;
                    break;
            }
        List<Node> children = node.ChildList;
        for (int i = children.Count - 1; i >= 0; i--)
            if (children[i] is CanvasNode { Object.ActiveSelf: true, IsMovedAway: false } child && Search(canvas, child, point, touched) is { } found)
                return found;
        if (components.Count == 0 || !Lies(node, point))
            return null;
        for (int i = 0; i < components.Count; i++)
            if (components[i] is Image { TouchAlpha: > 0 } image && !image.IsSolidAt(point))
                return null;
        for (int i = 0; i < components.Count; i++)
            if (components[i] is { IsRunning: true } and (Graphic { TakesTouch: true } or ITouchable))
                return node.Object;
        return null;
    }
}
