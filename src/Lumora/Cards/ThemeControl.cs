namespace Lumora;

/// <summary>The sets of cards. Only their codes are read yet.</summary>
public abstract class ThemeControl : Catalogue<int, ThemeData, ThemeControl.Data>
{
    public sealed class Data(ThemeData model) : IEntry<ThemeData, Data>
    {
        public static Data Of(ThemeData row) => new(row);

        public int Code => model.code32;
    }

    /// <summary>Sets that count once more in decks with a card of the special artist.</summary>
    public static List<int> SpecialSetList { get; set; } = [];
}
