namespace Lumora;

/// <summary>One card to choose at an event, as the server offers it. The lists hold codes.</summary>
public sealed class EventCardSelectContext
{
    public int grade;
    public string[]? groupList, themeList, cardList, artist;

    /// <summary>Limited sets may be chosen from as well.</summary>
    public bool groupLimited;

    /// <summary>The row of <see cref="EventSelectCardData"/>.</summary>
    public int itemCode;
}
