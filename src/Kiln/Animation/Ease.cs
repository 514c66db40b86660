namespace Kiln;

/// <summary>How a value goes from one key to the next.</summary>
public enum Ease
{
    Linear,
    In,
    Out,
    InOut,

    /// <summary>Stays until the next key.</summary>
    Step,

    /// <summary>Goes a little too far and comes back.</summary>
    Back,
}

public static class Easing
{
    private const float Overshoot = 1.70158f;

    /// <summary>The way done, 0 to 1, after a part of the time.</summary>
    public static float At(this Ease ease, float t) => ease switch
    {
        Ease.In => t * t,
        Ease.Out => t * (2 - t),
        Ease.InOut => t < 0.5f ? 2 * t * t : 1 - 2 * (1 - t) * (1 - t),
        Ease.Step => t < 1 ? 0 : 1,
        Ease.Back => 1 + (Overshoot + 1) * MathF.Pow(t - 1, 3) + Overshoot * (t - 1) * (t - 1),
        _ => t,
    };
}
