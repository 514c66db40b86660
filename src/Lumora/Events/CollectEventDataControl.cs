namespace Lumora;

/// <summary>The events in which plays bring items. Only their codes are read yet.</summary>
public abstract class CollectEventDataControl : Catalogue<long, CollectEventData, CollectEventDataControl.Data>
{
    public sealed class Data(CollectEventData model) : IEntry<CollectEventData, Data>
    {
        public static Data Of(CollectEventData row) => new(row);

        public long Code => model.code64;
    }
}
