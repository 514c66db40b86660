namespace Lumora;

/// <summary>How the stage looks in one fever state. While the state changes, two of them mix.</summary>
public sealed class FeverFx : Component
{
    /// <summary>Light on a lane that is pressed.</summary>
    public Color PressBeamColor;

    /// <summary>Brightness of the beams over the stage.</summary>
    public float BgAlpha;

    /// <summary>Lit marks beside the gauge.</summary>
    public int Diamonds;

    /// <summary>Sparks that fly over the crowd, if any.</summary>
    public Perspective2dParticle? Particle;

    /// <summary>Share of this look in what is seen.</summary>
    public float Alpha { get; private set; }

    /// <summary>Comes or goes; in no time when <paramref name="seconds"/> is 0.</summary>
    public void Fade(bool isFocused, float seconds)
    {
        float step = seconds > 0f ? Clock.Delta / seconds : 1f, before = Alpha;
        Alpha = Math.Clamp(Alpha + (isFocused ? step : -step), 0f, 1f);
        if (Particle is null)
            return;
        float now = (float)Clock.GameTime;
        if (before == 0f && Alpha > 0f)
        {
            Particle.Clear();
            Particle.StartRandom(now, 100f, 100f);
        }
        Particle.ForceAlpha = Alpha;
        if (Alpha > 0f)
            Particle.UpdateParticles(now, isGen: true);
    }
}
