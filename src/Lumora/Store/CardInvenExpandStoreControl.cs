namespace Lumora;

/// <summary>The places for cards on sale. Only their codes are read yet.</summary>
public abstract class CardInvenExpandStoreControl : Catalogue<short, CardInvenExpandStoreData, CardInvenExpandStoreControl.Data>
{
    public sealed class Data(CardInvenExpandStoreData model) : IEntry<CardInvenExpandStoreData, Data>
    {
        public static Data Of(CardInvenExpandStoreData row) => new(row);

        public short Code => model.code;
    }
}
