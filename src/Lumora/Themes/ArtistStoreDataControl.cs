namespace Lumora;

/// <summary>The packs of artists on sale. Only their codes are read yet.</summary>
public abstract class ArtistStoreDataControl : Catalogue<short, ArtistStoreData, ArtistStoreDataControl.Data>
{
    public sealed class Data(ArtistStoreData model) : IEntry<ArtistStoreData, Data>
    {
        public static Data Of(ArtistStoreData row) => new(row);

        public short Code => model.code;

        public WWWFile.DownloadPath? ProductImagePath => null;

        /// <summary>A text code.</summary>
        public int ProductName => 0;
    }

    /// <summary>The offer of a pack.</summary>
    public static Data? ArtistCodeFindData(short code) => null;
}
