using System.Globalization;

namespace Lumora;

/// <summary>The missions of events, and the names of their groups.</summary>
public abstract class EventMissionDataControl : Catalogue<short, EventMissionData, EventMissionDataControl.Data>
{
    public sealed class Data(EventMissionData model) : MissionRow(model), IEntry<EventMissionData, Data>
    {
        public short EventCode => model.eventCode;

        public short GroupCode => model.groupCode;

        /// <summary>Of the row that stands for its group; empty for a mission.</summary>
        public string TabTitle => model.tabTitleLocale is { } text ? LocaleControl.GetString(text) : "";

        public WWWFile.DownloadPath? BackgroundPath => model.backgroundImage is not { } image ? null
            : AssetPathControl.ToImagePath(image, AssetPathControl.PATH_FOLDER_IMAGE_EVENT_MISSION_DETAIL, Code.ToString(CultureInfo.InvariantCulture));

        public static Data Of(EventMissionData row) => new(row);
    }

    /// <summary>The rows that stand for the groups of an event, in their order.</summary>
    public static List<Data> GroupsOf(short eventCode) =>
        [.. Map.Values.Where(it => it.EventCode == eventCode && it.TabTitle.Length > 0).OrderBy(static it => it.GroupCode)];
}
