namespace Lumora;

public static partial class TESSELTools
{
    /// <summary>One above all widgets on and below an object.</summary>
    public static int CalculateNextDepth(SceneObject go)
    {
        int next = 0;
        foreach (UIWidget widget in go.GetAllInChildren<UIWidget>(includeInactive: true))
            next = Math.Max(next, widget.depth + 1);
        return next;
    }

    /// <summary>A new object with a widget, in front of what is there.</summary>
    public static T AddWidget<T>(SceneObject go) where T : UIWidget, new()
    {
        int depth = CalculateNextDepth(go);
        SceneObject child = AddChild(go);
        child.Node.LocalScale = new(100, 100, 1);
        T widget = child.Add<T>();
        widget.depth = depth;
        return widget;
    }

    /// <summary>A new sprite; one whose picture has borders keeps them when it is stretched.</summary>
    public static UISprite AddSprite(SceneObject go, UIAtlas atlas, string spriteName)
    {
        bool hasBorder = atlas.GetSprite(spriteName) is { } picture && picture.inner != picture.outer;
        UISprite sprite = hasBorder ? AddWidget<UISlicedSprite>(go) : AddWidget<UISprite>(go);
        (sprite.spriteName, sprite.atlas) = (spriteName, atlas);
        return sprite;
    }

    /// <summary>Rounds the places and sizes of all widgets on and below a node.</summary>
    public static void MakePixelPerfect(Node t)
    {
        foreach (UIWidget widget in t.Object.GetAllInChildren<UIWidget>())
            widget.MakePixelPerfect();
    }

    /// <summary>Has an object take touches where its widgets are.</summary>
    public static TouchBox AddWidgetCollider(SceneObject go)
    {
        TouchBox box = go.GetOrAdd<TouchBox>();
        (Vector3 min, Vector3 max) = TESSELMath.CalculateRelativeWidgetBounds(go.Node);
        box.center = (min + max) / 2 - new Vector3(0, 0, CalculateNextDepth(go) * 0.25f);
        box.size = (max - min) with { Z = 0 };
        return box;
    }
}
