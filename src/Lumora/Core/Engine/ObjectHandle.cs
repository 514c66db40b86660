using System.Diagnostics.CodeAnalysis;

namespace Lumora;

/// <summary>
/// An object with what the code needs of it, looked up once. Layouts fill handles by the object's name; whoever keeps
/// one can show and hide the object with its animation.
/// </summary>
public abstract class ObjectHandle : IHandle
{
    private AnimationState? heldState;
    private bool isStateKnown;

    public SceneObject? gameObject { get; private set; }

    public Node? transform { get; private set; }

    public AnimationPlayer? animation { get; private set; }

    SceneObject? IHandle.Target => gameObject;

    /// <summary>The state of the clip that plays by default; null when there is none.</summary>
    public AnimationState? DefaultAnimState
    {
        get
        {
            if (!isStateKnown)
                (heldState, isStateKnown) = (animation?.State(animation.DefaultClip?.Name), true);
            return heldState;
        }
    }

    /// <summary>The handle leads to a living object.</summary>
    public static bool IsValid([NotNullWhen(true)] ObjectHandle? cache) => cache is not null && cache.gameObject.IsAlive();

    /// <summary>Whether there is a handle at all; <see cref="IsValid"/> asks for the object too.</summary>
    public static implicit operator bool([NotNullWhen(true)] ObjectHandle? cache) => cache is not null;

    public void Bind(SceneObject? target) => Assign(target);

    /// <summary>Looks everything up on this object; a missing one empties the handle.</summary>
    public virtual void Assign(SceneObject? target)
    {
        (heldState, isStateKnown) = (null, false);
        gameObject = target.IsAlive() ? target : null;
        transform = gameObject?.Node;
        animation = gameObject?.Get<AnimationPlayer>();
    }

    /// <summary>Looks everything up anew after the object has changed.</summary>
    public void Rebuild() => Assign(gameObject);

    public void Rebuild(bool visible) => Rebuild(gameObject, visible);

    public void Rebuild(SceneObject? target, bool visible)
    {
        Assign(target);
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
        (heldState, isStateKnown) = (state, true);
    }

    /// <summary>Shows the object and plays its default clip, or hides it; a clip that plays already goes on unless it is to begin anew.</summary>
    public void AnimationPlayAndShow(bool play, bool isRewind)
    {
        gameObject?.SetActive(play);
        if (play && (isRewind || animation is { IsPlaying: false }))
            animation.ForcePlay(rewind: true);
    }

    /// <summary>The same from a second of the clip on.</summary>
    public void AnimationPlayAndShow(bool play, float time)
    {
        gameObject?.SetActive(play);
        if (play)
            animation.ForcePlay(time);
    }

    /// <summary>Hides the object once its clip has ended; asked every frame by screens whose effects go by themselves.</summary>
    /// <returns>True when it did so now.</returns>
    public bool AnimationAutoHide()
    {
        if (gameObject is not { ActiveSelf: true } || animation is not { IsPlaying: false } && heldState is not { NormalizedTime: >= 1 })
            return false;
        gameObject.SetActive(false);
        return true;
    }

    public static void Destroy(ObjectHandle? target) => World.DestroyLater(target?.gameObject);

    /// <param name="target">Whose object goes.</param>
    /// <param name="t">Seconds from now.</param>
    public static void Destroy(ObjectHandle? target, float t) => World.DestroyLater(target?.gameObject, t);
}
