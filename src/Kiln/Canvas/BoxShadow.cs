namespace Kiln;

/// <summary>A soft copy of a box behind it. As designs write it: to the right, down, blur, colour.</summary>
public record struct BoxShadow(float X, float Y, float Blur, Color Color);
