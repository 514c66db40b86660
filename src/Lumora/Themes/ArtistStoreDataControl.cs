namespace Lumora;

/// <summary>The packs of artists on sale. Only their codes are read yet.</summary>
public abstract class ArtistStoreDataControl : Catalogue<short, ArtistStoreData, ArtistStoreDataControl.Data>
{
    public sealed class Data(ArtistStoreData model) : IEntry<ArtistStoreData, Data>
    {
        public static Data Of(ArtistStoreData row) => new(row);

        public short Code => model.code;
    }
}
