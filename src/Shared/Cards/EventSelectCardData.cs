namespace Lumora;

/// <summary>A card that an event lets players choose. Names are text codes.</summary>
public sealed class EventSelectCardData
{
    public int code;
    public int name;
    public int? description;
    public string productImage = "";
}
