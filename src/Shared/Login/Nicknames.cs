using System.Globalization;

namespace Lumora;

/// <summary>What players' names are made of. The game refuses the rest while one types, and the server in any case.</summary>
public static class Nicknames
{
    /// <summary>Letters that are empty, shapes of other characters, and a pattern without a dot.</summary>
    private const string Blank = "\u034F\u115F\u1160\u17B4\u17B5\u180B\u180C\u180D\u180F\u2800\u3164\uFFA0";

    /// <summary>It has a picture of its own: nobody bears a name that cannot be seen, or that looks like another's. Emoji are no letters.</summary>
    public static bool CanHold(char character) => char.GetUnicodeCategory(character) is not (UnicodeCategory.Control or UnicodeCategory.Format
        or UnicodeCategory.Surrogate or UnicodeCategory.PrivateUse or UnicodeCategory.OtherNotAssigned or UnicodeCategory.SpaceSeparator
        or UnicodeCategory.LineSeparator or UnicodeCategory.ParagraphSeparator)
        && character is < '\uFE00' or > '\uFE0F' && !Blank.Contains(character);

    /// <summary>It stands on the letter before it: no name begins with one.</summary>
    public static bool IsAccent(char character) => char.GetUnicodeCategory(character) is UnicodeCategory.NonSpacingMark
        or UnicodeCategory.SpacingCombiningMark or UnicodeCategory.EnclosingMark;
}
