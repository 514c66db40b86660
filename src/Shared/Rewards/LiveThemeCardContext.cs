namespace Lumora;

/// <summary>A card of a live theme that was given.</summary>
public sealed class LiveThemeCardContext
{
    public short code;
    public long objectID;
}
