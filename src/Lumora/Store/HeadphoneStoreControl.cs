namespace Lumora;

/// <summary>The headphones on sale. Only their codes are read yet.</summary>
public abstract class HeadphoneStoreControl : Catalogue<short, HeadphoneStoreData, HeadphoneStoreControl.Data>
{
    public sealed class Data(HeadphoneStoreData model) : IEntry<HeadphoneStoreData, Data>
    {
        public static Data Of(HeadphoneStoreData row) => new(row);

        public short Code => model.code;
    }
}
