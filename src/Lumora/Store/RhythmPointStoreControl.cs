namespace Lumora;

/// <summary>The rhythm points on sale. Only their codes are read yet.</summary>
public abstract class RhythmPointStoreControl : Catalogue<short, RhythmPointStoreData, RhythmPointStoreControl.Data>
{
    public sealed class Data(RhythmPointStoreData model) : IEntry<RhythmPointStoreData, Data>
    {
        public static Data Of(RhythmPointStoreData row) => new(row);

        public short Code => model.code;
    }
}
