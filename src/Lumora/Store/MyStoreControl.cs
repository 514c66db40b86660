namespace Lumora;

/// <summary>The offers of the player's own shop. Only their codes are read yet.</summary>
public abstract class MyStoreControl : Catalogue<short, MyStoreData, MyStoreControl.Data>
{
    public sealed class Data(MyStoreData model) : IEntry<MyStoreData, Data>
    {
        public static Data Of(MyStoreData row) => new(row);

        public short Code => model.code;
    }
}
