namespace Kiln;

/// <summary>A colour on its way to another one.</summary>
internal sealed record ColorFade(Color From, Color To, double Began, float Seconds)
{
    public Color Now => Seconds <= 0 ? To : Color.Lerp(From, To, (float)((Clock.RealTime - Began) / Seconds));
}
