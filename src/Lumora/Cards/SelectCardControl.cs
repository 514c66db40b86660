namespace Lumora;

/// <summary>The choices of cards of which the player takes one. Only their codes are read yet.</summary>
public abstract class SelectCardControl : Catalogue<int, SelectCardData, SelectCardControl.Data>
{
    public sealed class Data(SelectCardData model) : IEntry<SelectCardData, Data>
    {
        public static Data Of(SelectCardData row) => new(row);

        public int Code => model.code32;
    }
}
