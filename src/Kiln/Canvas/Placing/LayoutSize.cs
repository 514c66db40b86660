namespace Kiln;

/// <summary>
/// The size that an object wants from the layout around it: what its <see cref="LayoutElement"/> says, else that of its
/// contents if a <see cref="SizeFitter"/> asks for it, else the one it has. Heights are asked for when the width is set,
/// because wrapped texts depend on it.
/// </summary>
public static class LayoutSize
{
    public static float Width(CanvasNode node)
    {
        SceneObject it = node.Object;
        if (it.Get<LayoutElement>() is { IsRunning: true, PreferredSize.X: >= 0 } element)
            return element.PreferredSize.X;
        return it.Get<SizeFitter>() is { IsRunning: true, Width: true } fitter ? fitter.FittedWidth : node.Size.X;
    }

    public static float Height(CanvasNode node)
    {
        SceneObject it = node.Object;
        if (it.Get<LayoutElement>() is { IsRunning: true, PreferredSize.Y: >= 0 } element)
            return element.PreferredSize.Y;
        return it.Get<SizeFitter>() is { IsRunning: true, Height: true } fitter ? fitter.FittedHeight : node.Size.Y;
    }

    internal static float WidthOfContents(SceneObject it)
        => Largest(it, it.Get<LayoutGroup>() is { IsRunning: true } group ? group.PreferredWidth : 0, static graphic => graphic.PreferredSize.X);

    internal static float HeightOfContents(SceneObject it)
        => Largest(it, it.Get<LayoutGroup>() is { IsRunning: true } group ? group.PreferredHeight : 0, static graphic => graphic.PreferredSize.Y);

    private static float Largest(SceneObject it, float least, Func<Graphic, float> lengthOf)
    {
        List<Component> components = it.ComponentList;
        for (int i = 0; i < components.Count; i++)
            if (components[i] is Graphic { IsRunning: true } graphic)
                least = Math.Max(least, lengthOf(graphic));
        return least;
    }
}
