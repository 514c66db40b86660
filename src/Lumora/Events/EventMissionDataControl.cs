namespace Lumora;

/// <summary>The missions of events. Only their codes are read yet.</summary>
public abstract class EventMissionDataControl : Catalogue<short, EventMissionData, EventMissionDataControl.Data>
{
    public sealed class Data(EventMissionData model) : IEntry<EventMissionData, Data>
    {
        public static Data Of(EventMissionData row) => new(row);

        public short Code => model.code;
    }
}
