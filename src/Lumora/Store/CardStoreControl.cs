namespace Lumora;

/// <summary>The card packs on sale. Only their codes are read yet.</summary>
public abstract class CardStoreControl : Catalogue<short, CardStoreData, CardStoreControl.Data>
{
    public sealed class Data(CardStoreData model) : IEntry<CardStoreData, Data>
    {
        public static Data Of(CardStoreData row) => new(row);

        public short Code => model.code;
    }
}
