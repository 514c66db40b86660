namespace Lumora;

/// <summary>The marks that set cards apart. Only their codes are read yet.</summary>
public abstract class SpecialTypeDataControl : Catalogue<short, SpecialTypeData, SpecialTypeDataControl.Data>
{
    public sealed class Data(SpecialTypeData model) : IEntry<SpecialTypeData, Data>
    {
        public static Data Of(SpecialTypeData row) => new(row);

        public short Code => model.code;
    }
}
