namespace Lumora;

/// <summary>The banners of the shop's first page. Only their codes are read yet.</summary>
public abstract class StoreNewsControl : Catalogue<short, StoreHomeData, StoreNewsControl.Data>
{
    public sealed class Data(StoreHomeData model) : IEntry<StoreHomeData, Data>
    {
        public static Data Of(StoreHomeData row) => new(row);

        public short Code => model.code;
    }
}
