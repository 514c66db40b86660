namespace Lumora;

/// <summary>The cards that events let players choose. Only their codes are read yet.</summary>
public abstract class EventSelectCardControl : Catalogue<int, EventSelectCardData, EventSelectCardControl.Data>
{
    public sealed class Data(EventSelectCardData model) : IEntry<EventSelectCardData, Data>
    {
        public static Data Of(EventSelectCardData row) => new(row);

        public int Code => model.code;
    }
}
