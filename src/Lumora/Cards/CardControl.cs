namespace Lumora;

/// <summary>All cards that there are. Only their codes are read yet.</summary>
public abstract class CardControl : Catalogue<int, CardData, CardControl.Data>
{
    public sealed class Data(CardData model) : IEntry<CardData, Data>
    {
        public static Data Of(CardData row) => new(row);

        public int Code => model.code32;

        public int ArtistCode => model.artist;
    }
}
