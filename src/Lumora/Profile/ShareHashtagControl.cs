namespace Lumora;

/// <summary>The words that go with a shared picture. Only their codes are read yet.</summary>
public abstract class ShareHashtagControl : Catalogue<short, ShareHashtagData, ShareHashtagControl.Data>
{
    public sealed class Data(ShareHashtagData model) : IEntry<ShareHashtagData, Data>
    {
        public static Data Of(ShareHashtagData row) => new(row);

        public short Code => model.code;
    }
}
