namespace Lumora;

/// <summary>The words that players may not write. Only their codes are read yet.</summary>
public abstract class WordFilterControl : Catalogue<short, WordFilterData, WordFilterControl.Data>
{
    public sealed class Data(WordFilterData model) : IEntry<WordFilterData, Data>
    {
        public static Data Of(WordFilterData row) => new(row);

        public short Code => model.code;
    }
}
