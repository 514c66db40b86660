namespace Lumora;

/// <summary>Pictures and movies that features name by their numbers. Only their codes are read yet.</summary>
public abstract class ExtraResourceControl : Catalogue<short, ExtraResourceData, ExtraResourceControl.Data>
{
    public sealed class Data(ExtraResourceData model) : IEntry<ExtraResourceData, Data>
    {
        public static Data Of(ExtraResourceData row) => new(row);

        public short Code => model.code;
    }
}
