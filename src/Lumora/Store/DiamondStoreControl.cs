namespace Lumora;

/// <summary>The diamonds on sale. Only their codes are read yet.</summary>
public abstract class DiamondStoreControl : Catalogue<short, DiamondStoreData, DiamondStoreControl.Data>
{
    public sealed class Data(DiamondStoreData model) : IEntry<DiamondStoreData, Data>
    {
        public static Data Of(DiamondStoreData row) => new(row);

        public short Code => model.code;
    }
}
