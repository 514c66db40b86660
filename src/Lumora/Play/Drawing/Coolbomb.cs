namespace Lumora;

/// <summary>The burst of light of a hit, in the colour of its note.</summary>
public sealed class Coolbomb : Component
{
    public AnimationPlayer animation = null!;

    /// <summary>The parts that take the colour; the others are white.</summary>
    public UISprite[] Tints = [];

    /// <summary>Part of the burst that is over; 1 when none is to be seen.</summary>
    public float Time01 => animation.IsPlaying ? animation.State(animation.DefaultClip!.Name)!.NormalizedTime : 1f;

    public void Play(Color color)
    {
        Object.SetActive(true);
        foreach (UISprite tint in Tints)
            tint.color = color.WithAlpha(tint.alpha);
        animation.ForcePlay(rewind: true);
    }
}
