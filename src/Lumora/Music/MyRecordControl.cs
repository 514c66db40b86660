namespace Lumora;

/// <summary>The months of personal records. Only their codes are read yet.</summary>
public abstract class MyRecordControl : Catalogue<short, MyRecordData, MyRecordControl.Data>
{
    public sealed class Data(MyRecordData model) : IEntry<MyRecordData, Data>
    {
        public static Data Of(MyRecordData row) => new(row);

        public short Code => model.code;
    }
}
