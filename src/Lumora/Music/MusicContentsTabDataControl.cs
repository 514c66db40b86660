namespace Lumora;

/// <summary>The tabs of the special songs. Only their codes are read yet.</summary>
public abstract class MusicContentsTabDataControl : Catalogue<short, MusicContentsTabData, MusicContentsTabDataControl.Data>
{
    public sealed class Data(MusicContentsTabData model) : IEntry<MusicContentsTabData, Data>
    {
        public static Data Of(MusicContentsTabData row) => new(row);

        public short Code => model.code;
    }
}
