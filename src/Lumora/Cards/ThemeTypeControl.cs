namespace Lumora;

/// <summary>The kinds of sets. Only their codes are read yet.</summary>
public abstract class ThemeTypeControl : Catalogue<short, ThemeTypeData, ThemeTypeControl.Data>
{
    public sealed class Data(ThemeTypeData model) : IEntry<ThemeTypeData, Data>
    {
        public static Data Of(ThemeTypeData row) => new(row);

        public short Code => model.code;
    }
}
