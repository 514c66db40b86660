using System.Diagnostics.CodeAnalysis;

namespace Ext.Kiln3D.UI;

/// <summary>
/// An element of a screen with what the code needs of it, looked up once. Layouts fill handles by the element's name.
/// </summary>
public class UICache : IHandle
{
    public SceneObject? gameObject;
    public Node? transform;
    public AnimationPlayer? animation;
    public Graphic? graphic;
    public CanvasNode? rectTransform;

    private AnimationState? defaultAnimState;
    private bool defaultAnimStateGet;

    public UICache() { }

    public UICache(SceneObject? target) => Bind(target);

    public UICache(Node? target) : this(target?.Object) { }

    SceneObject? IHandle.Target => gameObject;

    /// <summary>The state of the clip that plays by default; null when there is none.</summary>
    public AnimationState? DefaultAnimState
    {
        get
        {
            if (defaultAnimState is null && !defaultAnimStateGet)
            {
                defaultAnimStateGet = true;
                defaultAnimState = animation?.State(animation.DefaultClip?.Name);
            }
            return defaultAnimState;
        }
    }

    /// <summary>The handle leads to a living element.</summary>
    public static bool IsValid([NotNullWhen(true)] UICache? cache) => cache is not null && cache.gameObject.IsAlive();

    /// <summary>Whether there is a handle at all; <see cref="IsValid"/> asks for the element too.</summary>
    public static implicit operator bool([NotNullWhen(true)] UICache? cache) => cache is not null;

    public void Bind(SceneObject? target) => Assign(target);

    /// <summary>Looks everything up on this element; a missing one empties the handle.</summary>
    public virtual void Assign(SceneObject? target)
    {
        defaultAnimState = null;
        defaultAnimStateGet = false;
        gameObject = target.IsAlive() ? target : null;
        transform = gameObject?.Node;
        rectTransform = gameObject?.CanvasNode;
        animation = gameObject?.Get<AnimationPlayer>();
        graphic = gameObject?.Get<Graphic>();
    }

    /// <summary>Looks everything up anew after the element has changed.</summary>
    public void Rebuild() => Assign(gameObject);

    public void Rebuild(bool visible)
    {
        Rebuild();
        gameObject?.SetActive(visible);
    }

    public void ChangeAnim(string name) => ChangeAnimByClip(animation?.Clip(name));

    /// <summary>Makes the clip the one that plays by default.</summary>
    public void ChangeAnimByClip(AnimationClip? clip) => ChangeAnimByClipAndState(clip, animation?.State(clip?.Name));

    public void ChangeAnimByClipAndState(AnimationClip? clip, AnimationState? state)
    {
        if (clip is null || animation is null || animation.DefaultClip == clip)
            return;
        animation.DefaultClip = clip;
        defaultAnimState = state;
    }

    /// <summary>Shows the element and plays its default clip, or hides it; a clip that plays already goes on unless it is to begin anew.</summary>
    public void AnimationPlayAndShow(bool play, bool isRewind)
    {
        gameObject?.SetActive(play);
        if (play && (isRewind || animation is { IsPlaying: false }))
            animation.ForcePlay(rewind: true);
    }

    public void AnimationPlayAndShow(bool play, float time)
    {
        gameObject?.SetActive(play);
        if (play)
            animation.ForcePlay(time);
    }

    /// <summary>Hides the element once its clip has ended; asked every frame by screens whose effects go by themselves.</summary>
    public bool AnimationAutoHide()
    {
        if (gameObject is not { ActiveSelf: true })
            return false;
        if (animation is not { IsPlaying: false } && !(defaultAnimState?.NormalizedTime >= 1))
            return false;
        gameObject.SetActive(false);
        return true;
    }

    public static void Destroy(UICache? target)
    {
        if (IsValid(target))
            World.DestroyLater(target.gameObject);
    }

    /// <param name="t">Seconds from now.</param>
    public static void Destroy(UICache? target, float t)
    {
        if (IsValid(target))
            World.DestroyLater(target.gameObject, t);
    }

    public override string ToString() =>
        $"{{GO:{gameObject?.Name ?? "null"}, TRANS:{transform?.ToString() ?? "null"}, G:{graphic?.GetType().Name ?? "null"}, RT:{rectTransform?.ToString() ?? "null"}, "
        + $"ANIM:{(animation is null ? "null" : animation.DefaultClip?.Name ?? "None")}, A_S:{defaultAnimState?.ToString() ?? "null"}}}";
}
