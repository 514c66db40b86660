namespace Lumora;

/// <summary>The marks that set players apart. Only their codes are read yet.</summary>
public abstract class SpecialUserControl : Catalogue<short, SpecialUserData, SpecialUserControl.Data>
{
    public sealed class Data(SpecialUserData model) : IEntry<SpecialUserData, Data>
    {
        public static Data Of(SpecialUserData row) => new(row);

        public short Code => model.code;
    }
}
