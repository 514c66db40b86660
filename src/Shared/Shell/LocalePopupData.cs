namespace Lumora;

/// <summary>The texts of a standard popup, by their codes.</summary>
public sealed class LocalePopupData : IAsset32
{
    /// <summary>Built-in popups have numbers below this one.</summary>
    public const int MostBuiltIn = 10_000;

    private const int FirstText = 90_000_000, TextsOfPopup = 1000, Icon = 101, Title = 201, Messages = 301, Buttons = 401;

    public int icon;
    public int title;
    public int[]? messages;
    public int[]? buttons;

    /// <summary>Makes a popup of the built-in texts, whose codes begin at 90,000,000 + 1,000 times its number, each part for itself.</summary>
    /// <param name="number">Which one.</param>
    /// <param name="hasText">Tells whether there is a text of a code.</param>
    /// <returns>Null where there is no title.</returns>
    public static LocalePopupData? OfTexts(int number, Func<int, bool> hasText)
    {
        int first = FirstText + number * TextsOfPopup;
        return number is < 0 or >= MostBuiltIn || !hasText(first + Title) ? null : new()
        {
            code32 = number,
            icon = first + Icon,
            title = first + Title,
            messages = From(Messages),
            buttons = From(Buttons),
        };

        int[] From(int part) => [.. Enumerable.Range(first + part, Buttons - Messages).TakeWhile(hasText)];
    }
}
