using System.Globalization;

namespace Lumora;

/// <summary>One card to choose, as the server offers it. The lists hold codes.</summary>
public sealed class EventCardSelectContext
{
    public int grade;
    public string[]? groupList, themeList, cardList, artist;

    /// <summary>Limited sets may be chosen from as well.</summary>
    public bool groupLimited;

    /// <summary>The row of <see cref="EventSelectCardData"/>.</summary>
    public int itemCode;

    /// <summary>Every list has to name the card in some way; one that is not there allows everything.</summary>
    public bool Allows(int group, int set, int artistCode, int card)
    {
        return Has(groupList, group) && Has(themeList, set) && Has(artist, artistCode) && Has(cardList, card);

        static bool Has(string[]? allowed, int code) => allowed is null || allowed.Contains(code.ToString(CultureInfo.InvariantCulture));
    }
}
