namespace Kiln;

/// <summary>A soft copy of a box behind it. As designs write it: to the right, down, blur, colour.</summary>
public record struct BoxShadow(float X, float Y, float Blur, Color Color)
{
    /// <summary>How far it can be seen outside the box.</summary>
    internal readonly float Reach => Color.A <= 0 ? 0 : Blur * 1.25f + Math.Max(MathF.Abs(X), MathF.Abs(Y)) + 1;
}
