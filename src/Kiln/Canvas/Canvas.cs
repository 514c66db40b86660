namespace Kiln;

/// <summary>
/// A tree of rectangles drawn back to front: parents below their children, later children over earlier ones.
/// It fills the logical screen unless it hangs on another canvas, out of which its <see cref="ScreenLayer.Order"/>
/// then lifts it. Switched off it neither draws nor takes touches.
/// </summary>
public sealed class Canvas : ScreenLayer
{
    private int clips;

    /// <summary>What has the focus within a clip, which would cut the line round it: it is drawn when that one is over.</summary>
    private (CanvasNode Node, float Alpha, int Clips)? clippedFocus;

    protected internal override void Awake()
    {
        if (CanvasNode is null)
            Log.Error($"Canvas '{Name}' stands on an object without a rectangle");
        else if (Node.Parent is not Kiln.CanvasNode)
            CanvasNode.SizeDelta = ScreenInfo.Size;
    }

    protected internal override void Draw(Painter painter)
    {
        if (CanvasNode is not { IsHidden: false } root)
            return;
        bool usable = true;
        for (Node? above = Node.Parent; above is not null; above = above.Parent)
            usable &= above.Object.Get<CanvasGroup>() is not { IsRunning: true, Interactable: false };
        Visit(root, painter, AlphaAbove, usable);
    }

    /// <summary>What the groups above leave to see of it.</summary>
    internal float AlphaAbove
    {
        get
        {
            float alpha = 1;
            for (Node? above = Node.Parent; above is not null; above = above.Parent)
                if (above.Object.Get<CanvasGroup>() is { IsRunning: true } group)
                    alpha *= group.Alpha;
            return alpha;
        }
    }

    /// <summary>
    /// One walk lays out, sets the controls' looks and draws: what stands above is always ready before what it holds.
    /// </summary>
    private void Visit(CanvasNode node, Painter painter, float alpha, bool usable)
    {
        List<Component> components = node.Object.ComponentList;
        Clip? clip = null;
        LayoutGroup? layout = null;
        ToggleGroup? toggles = null;
        Turn? turn = null;
        bool isVisible = false;
        for (int i = 0; i < components.Count; i++)
        {
            Component component = components[i];
            if (component is Canvas && component != this)
                return;
            if (!component.IsRunning)
                continue;
            if (component is Graphic)
                isVisible = true;
            else if (component is CanvasGroup group)
            {
                alpha *= group.Alpha;
                usable &= group.Interactable;
            }
            else if (component is Control control)
            {
                control.ShowState(usable);
                alpha *= control.Alpha;
            }
            else if (component is LayoutGroup found)
                layout = found;
            else if (component is Clip cut)
                clip = cut;
            else if (component is ToggleGroup choice)
                toggles = choice;
            else if (component is Turn { IsTurned: true } turned)
                turn = turned;
            else if (component is SizeFitter fitter)
                fitter.Fit();
        }
        if (alpha <= 0)
            return;
        layout?.Arrange();
        toggles?.MoveMarker();
        int drawnBefore = painter.Vertices.Length;

        if (isVisible)
            for (int i = 0; i < components.Count; i++)
                if (components[i] is Graphic { IsRunning: true } graphic)
                {
                    Color tint = graphic.Tint;
                    tint.A *= alpha;
                    if (tint.A > 0)
                        Draw(graphic, painter, tint);
                }

        if (CanvasFocus.Current is { } focused and not InputField && focused.Object == node.Object)
        {
            if (clips == 0)
                CanvasFocus.Draw(painter, node, alpha);
            else
                clippedFocus = (node, alpha, clips);
        }
        List<Node> children = node.ChildList;
        if (clip is not null && children.Count > 0)
        {
            painter.PushClip(clip.WorldArea, clip.ReachesWindow);
            clips++;
        }
        for (int i = 0; i < children.Count; i++)
            if (children[i] is CanvasNode { Object.ActiveSelf: true, IsMovedAway: false } child)
                Visit(child, painter, alpha, usable);
        if (clip is not null && children.Count > 0)
        {
            painter.PopClip();
            clips--;
            if (clippedFocus is { } inside && inside.Clips > clips)
            {
                clippedFocus = null;
                painter.PushClip(clip.WorldArea.Grow(CanvasFocus.Reach), clip.ReachesWindow);
                CanvasFocus.Draw(painter, inside.Node, inside.Alpha);
                painter.PopClip();
            }
        }
        turn?.Project(painter.Vertices[drawnBefore..]);
    }

    /// <summary>What covers the whole screen covers the whole window, and what reaches from one side to the other does so there.</summary>
    private void Draw(Graphic graphic, Painter painter, Color tint)
    {
        (bool isWide, bool isHigh) = ScreenInfo.Overhang == 1 || FillsWindow ? default : graphic.Spans(painter);
        bool isGround = isWide && isHigh;
        if (!isGround && !(graphic is Box && (isWide || isHigh)))
        {
            graphic.Draw(painter, tint);
            return;
        }
        var begin = painter.BeginOverhang();
        graphic.Draw(painter, tint);
        painter.EndOverhang(begin, isStretched: !isGround);
    }
}
