namespace Lumora;

/// <summary>What cards count in the card book. Only their codes are read yet.</summary>
public abstract class CollectionPointDataControl : Catalogue<short, CollectionPointData, CollectionPointDataControl.Data>
{
    public sealed class Data(CollectionPointData model) : IEntry<CollectionPointData, Data>
    {
        public static Data Of(CollectionPointData row) => new(row);

        public short Code => model.code;
    }
}
