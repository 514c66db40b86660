namespace Lumora;

/// <summary>An artist's voices and signatures that were given.</summary>
public sealed class ArtistPackContext
{
    public long owner;
    public short artistPackCode;
    public long createdAt;
}
