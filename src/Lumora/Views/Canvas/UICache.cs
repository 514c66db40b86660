namespace Ext.Kiln3D.UI;

/// <summary>A handle on an element of a screen, with what it shows and its rectangle.</summary>
public class UICache : ObjectHandle
{
    public UICache() { }

    public UICache(SceneObject? target) => Bind(target);

    public UICache(Node? target) : this(target?.Object) { }

    public Graphic? graphic { get; private set; }

    public CanvasNode? rectTransform { get; private set; }

    public override void Assign(SceneObject? target)
    {
        base.Assign(target);
        rectTransform = gameObject?.CanvasNode;
        graphic = gameObject?.Get<Graphic>();
    }

    public override string ToString() =>
        $"{{GO:{gameObject?.Name ?? "null"}, TRANS:{transform?.ToString() ?? "null"}, G:{graphic?.GetType().Name ?? "null"}, "
        + $"RT:{rectTransform?.ToString() ?? "null"}, "
        + $"ANIM:{(animation is null ? "null" : animation.DefaultClip?.Name ?? "None")}, A_S:{DefaultAnimState?.ToString() ?? "null"}}}";
}
