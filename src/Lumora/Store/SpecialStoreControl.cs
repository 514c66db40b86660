namespace Lumora;

/// <summary>The special offers. Only their codes are read yet.</summary>
public abstract class SpecialStoreControl : Catalogue<short, SpecialStoreData, SpecialStoreControl.Data>
{
    public sealed class Data(SpecialStoreData model) : IEntry<SpecialStoreData, Data>
    {
        public static Data Of(SpecialStoreData row) => new(row);

        public short Code => model.code;
    }
}
