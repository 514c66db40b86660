namespace Lumora;

/// <summary>A live-theme video that came with a reward.</summary>
public sealed class VideoContext
{
    public short code;
}
