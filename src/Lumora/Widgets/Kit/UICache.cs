using Lumora;

namespace tessel;

/// <summary>
/// The parts of an object that a display touches every frame, looked up once. Not to be mixed up with the handle of the
/// same name that screens on a canvas use.
/// </summary>
public sealed class UICache : IHandle
{
    public UICache() { }

    public UICache(SceneObject? target) => Assign(target);

    public UICache(Node? target) : this(target?.Object) { }

    public SceneObject? gameObject { get; private set; }
    public Node? transform { get; private set; }
    public AnimationPlayer? animation { get; private set; }
    public AnimationState? defaultAnimState { get; private set; }
    public UISprite? sprite { get; private set; }

    /// <summary>Looked up only where there is no sprite.</summary>
    public UITexture? texture { get; private set; }
    public UIWidget? widget { get; private set; }

    SceneObject? IHandle.Target => gameObject;

    void IHandle.Bind(SceneObject? target) => Assign(target);

    public static implicit operator bool(UICache? it) => it is not null;

    /// <summary>The object is still there.</summary>
    public static bool IsValid(UICache? cache) => cache is not null && cache.gameObject.IsAlive();

    public void Assign(SceneObject? target)
    {
        gameObject = target.IsAlive() ? target : null;
        transform = gameObject?.Node;
        animation = gameObject?.Get<AnimationPlayer>();
        defaultAnimState = animation?.State(animation.DefaultClip?.Name);
        sprite = gameObject?.Get<UISprite>();
        texture = sprite is null ? gameObject?.Get<UITexture>() : null;
        widget = (UIWidget?)sprite ?? texture;
    }

    /// <summary>Looks the parts up again and shows or hides the object.</summary>
    public void Rebuild(SceneObject? target, bool visible)
    {
        Assign(target);
        gameObject?.SetActive(visible);
    }

    public void Rebuild(bool visible) => Rebuild(gameObject, visible);

    public void ChangeAnim(string name)
    {
        if (animation.IsAlive())
            ChangeAnimByClip(animation.Clip(name));
    }

    public void ChangeAnimByClip(AnimationClip? clip) => ChangeAnimByClipAndState(clip, animation?.State(clip?.Name));

    /// <summary>Makes another clip the one that is played.</summary>
    public void ChangeAnimByClipAndState(AnimationClip? clip, AnimationState? state)
    {
        if (animation is null)
            return;
        if (clip is not null && animation.DefaultClip != clip)
            animation.DefaultClip = clip;
        defaultAnimState = state;
    }

    /// <summary>Shows the object and plays its clip: from the start with <paramref name="isRewind"/> or when none is playing. Or hides it.</summary>
    public void AnimationPlayAndShow(bool play, bool isRewind)
    {
        gameObject?.SetActive(play);
        if (play && animation is not null && (isRewind || !animation.IsPlaying))
            animation.ForcePlay(rewind: true);
    }

    /// <summary>The same from a second of the clip on.</summary>
    public void AnimationPlayAndShow(bool play, float time)
    {
        gameObject?.SetActive(play);
        if (play)
            animation.ForcePlay(time);
    }

    public void PlayAnimation(string animation)
    {
        gameObject?.SetActive(true);
        this.animation?.Rewind();
        this.animation?.Play(animation);
    }

    /// <summary>Hides the object when its clip has ended.</summary>
    /// <returns>True when it did so now.</returns>
    public bool AnimationAutoHide()
    {
        if (gameObject is not { ActiveSelf: true } || animation is null or { IsPlaying: true } && defaultAnimState is null or { NormalizedTime: < 1 })
            return false;
        gameObject.SetActive(false);
        return true;
    }

    public static void Destroy(UICache? target)
    {
        if (IsValid(target))
            World.DestroyLater(target!.gameObject);
    }

    public static void Destroy(UICache? target, float t)
    {
        if (IsValid(target))
            World.DestroyLater(target!.gameObject, t);
    }
}
