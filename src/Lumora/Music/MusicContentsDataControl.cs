namespace Lumora;

/// <summary>The collections of special songs. Only their codes are read yet.</summary>
public abstract class MusicContentsDataControl : Catalogue<short, MusicContentsData, MusicContentsDataControl.Data>
{
    public sealed class Data(MusicContentsData model) : IEntry<MusicContentsData, Data>
    {
        public static Data Of(MusicContentsData row) => new(row);

        public short Code => model.code;

        /// <summary>The picture or movie.</summary>
        public WWWFile.DownloadPath? ContentResource => null;

        public bool ContentIsInstalled => WWWFile.DownloadPathExists(ContentResource);
    }
}
