namespace Lumora;

public static class TESSELExtension
{
    /// <summary>The scales of a widget and of all above it, up to its panel.</summary>
    public static Vector3 LastWidgetScale(UIWidget wd) => ScaleBelow(wd.Node, wd.panel?.Node);

    /// <summary>The scales of a node and of all above it, up to the first root.</summary>
    public static Vector3 LastTESSELScale(Node t) => ScaleBelow(t, UIRoot.list.Count > 0 ? UIRoot.list[0].Node : null);

    private static Vector3 ScaleBelow(Node node, Node? end)
    {
        Vector3 scale = Vector3.One;
        for (Node? at = node; at is not null && at != end; at = at.Parent)
            scale *= at.LocalScale;
        return scale;
    }
}
