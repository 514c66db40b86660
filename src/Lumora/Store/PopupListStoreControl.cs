namespace Lumora;

/// <summary>The offers that show themselves. Only their codes are read yet.</summary>
public abstract class PopupListStoreControl : Catalogue<short, PopupStoreData, PopupListStoreControl.Data>
{
    public sealed class Data(PopupStoreData model) : IEntry<PopupStoreData, Data>
    {
        public static Data Of(PopupStoreData row) => new(row);

        public short Code => model.code;
    }
}
