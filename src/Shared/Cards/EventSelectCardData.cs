namespace Lumora;

/// <summary>A card that an event lets players choose.</summary>
public sealed class EventSelectCardData
{
    public int code;
}
