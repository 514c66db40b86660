namespace Kiln;

/// <summary>How far one clip of a player is.</summary>
public sealed class AnimationState(AnimationClip clip)
{
    public AnimationClip Clip { get; } = clip;

    public string Name => Clip.Name;

    public float Length => Clip.Length;

    /// <summary>Seconds since the clip's start; a clip that ended stays at its length.</summary>
    public float Time { get; set; }

    public float Speed { get; set; } = 1f;

    /// <summary>0 at the start, 1 at the end, more in the further rounds of a loop.</summary>
    public float NormalizedTime
    {
        get => Length > 0 ? Time / Length : 1f;
        set => Time = value * Length;
    }

    public override string ToString() => Name;
}
