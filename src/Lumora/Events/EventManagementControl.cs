namespace Lumora;

/// <summary>The events of this season. There are none yet.</summary>
public static class EventManagementControl
{
    public sealed class Data
    {
        public short EventCode => 0;

        /// <summary>The pictures above and below its missions, in the player's language.</summary>
        public WWWFile.DownloadPath? EventHeadPath => null;

        public WWWFile.DownloadPath? EventTailPath => null;
    }

    /// <summary>The event of that code, if it has missions.</summary>
    public static Data? FindMission(short code) => null;
}
