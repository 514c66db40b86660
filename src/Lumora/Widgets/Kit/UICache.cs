namespace tessel;

/// <summary>
/// A handle on an object of the kit with its widget. Not to be mixed up with the handle of the same name that screens on
/// a canvas use.
/// </summary>
public sealed class UICache : ObjectHandle
{
    public UICache() { }

    public UICache(SceneObject? target) => Assign(target);

    public UICache(Node? target) : this(target?.Object) { }

    public AnimationState? defaultAnimState => DefaultAnimState;

    public UISprite? sprite { get; private set; }

    /// <summary>Looked up only where there is no sprite.</summary>
    public UITexture? texture { get; private set; }

    public UIWidget? widget => (UIWidget?)sprite ?? texture;

    public override void Assign(SceneObject? target)
    {
        base.Assign(target);
        sprite = gameObject?.Get<UISprite>();
        texture = sprite is null ? gameObject?.Get<UITexture>() : null;
        // Effects that have run out are hidden by it, too.
        _ = DefaultAnimState;
    }

    public void PlayAnimation(string animation)
    {
        gameObject?.SetActive(true);
        this.animation?.Rewind();
        this.animation?.Play(animation);
    }
}
