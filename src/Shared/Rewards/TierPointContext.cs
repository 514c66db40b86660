namespace Lumora;

/// <summary>The season pass whose points were given.</summary>
public sealed class TierPointContext
{
    public int starPassID;
}
