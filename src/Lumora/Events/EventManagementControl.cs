namespace Lumora;

/// <summary>The events of this season. There are none yet.</summary>
public abstract class EventManagementControl : Catalogue<short, EventManagementData, EventManagementControl.Data>
{
    public sealed class Data(EventManagementData model) : IEntry<EventManagementData, Data>
    {
        public static Data Of(EventManagementData row) => new(row);

        public short EventCode => model.code;

        /// <summary>The pictures above and below its missions, in the player's language.</summary>
        public WWWFile.DownloadPath? EventHeadPath => null;

        public WWWFile.DownloadPath? EventTailPath => null;
    }

    /// <summary>The lobby leads to the missions.</summary>
    public static bool IsMissionNavigator { get; set; } = true;

    /// <summary>The event of that code, if it has missions.</summary>
    public static Data? FindMission(short code) => null;
}
