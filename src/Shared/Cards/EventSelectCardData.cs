using System.Text.Json.Serialization;

namespace Lumora;

/// <summary>A card that an event lets players choose. Names are text codes.</summary>
public sealed class EventSelectCardData : IAsset32
{
    public int name;
    public int? description;
    public string productImage = "";

    /// <summary>Of the card as the player gets it.</summary>
    public short grade;

    /// <summary>What the card may be: each list that is there has to name it in some way.</summary>
    public string[]? groupList, themeList, cardList, artist;

    /// <summary>Limited sets may be chosen from as well.</summary>
    public bool groupLimited;

    [JsonIgnore]
    public EventCardSelectContext Offer =>
        new() { grade = grade, groupList = groupList, themeList = themeList, cardList = cardList, artist = artist, groupLimited = groupLimited,
            itemCode = code32 };
}
