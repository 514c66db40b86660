namespace Lumora;

/// <summary>A live-theme sound that came with a reward.</summary>
public sealed class SoundContext
{
    public short code;
}
