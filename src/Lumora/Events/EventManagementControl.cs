using System.Globalization;

namespace Lumora;

/// <summary>The events: which of them run, and in which order they are shown.</summary>
public abstract class EventManagementControl : Catalogue<short, EventManagementData, EventManagementControl.Data>
{
    public sealed class Data : IEntry<EventManagementData, Data>
    {
        private readonly EventManagementData model;

        private Data(EventManagementData model)
        {
            this.model = model;
            foreach (WWWFile.DownloadPath? path in new[] { EventMainPath, EventHeadPath, EventTailPath })
                if (path is not null)
                    AssetControl.AddDownloadPath(path);
        }

        public short Code => model.code;

        public EventManagementType EventType => model.eventType;

        /// <summary>Names it in the tables of its kind.</summary>
        public short EventCode => model.eventCode;

        public string EventName => LocaleControl.GetString(model.eventNameLocale);

        public string HelpDesc => LocaleControl.GetString(model.helpDescLocale);

        /// <summary>For new players, or for those who come back: each has a time of their own for it.</summary>
        public bool IsSpecialEventType => EventType is EventManagementType.NEWBIE or EventManagementType.COMEBACK;

        /// <summary>When it runs for this player; null while there is no such time.</summary>
        public Term? DisplayPeriodTerm => IsSpecialEventType ? EventMissionControl.TermOf(EventCode) : model.ToTerm(0, 0);

        /// <summary>Songs bring items of it until then.</summary>
        public DateTime ItemEndAt => model.eventItemEndAt?.MsToDateTime() ?? DateTime.MinValue;

        /// <summary>Some are for the Taiwanese edition alone, and some for all others.</summary>
        public bool IsInRegion => model.region == OutsideTaiwan ? !ZRT.IsTaiwan() : model.region != InTaiwan || ZRT.IsTaiwan();

        /// <summary>It runs, and there is still something to do.</summary>
        public bool IsDisplayed => DisplayPeriodTerm is { } term && term.StartAt <= TimeControl.CurrentTime && TimeControl.CurrentTime < term.EndAt
            && !(IsSpecialEventType && EventMissionControl.MissionAllClear(EventCode));

        /// <summary>There is something to claim.</summary>
        public bool IsNew => EventType switch
        {
            EventManagementType.COLLECT => CollectEventControl.GetPremiumBoxOpenAvailable(),
            EventManagementType.MISSION or EventManagementType.NEWBIE or EventManagementType.COMEBACK => EventMissionControl.IsNew(EventCode),
            EventManagementType.STARPASS => StarPassControl.GetDisplayData(EventCode) is { IsNew: true },
            _ => false,
        };

        /// <summary>Its banner with the name, what lies behind its title, and what closes its missions; in the player's language.</summary>
        public WWWFile.DownloadPath EventMainPath => PathOf(model.eventImageMain, "")!;

        public WWWFile.DownloadPath? EventHeadPath => PathOf(model.eventImageHead, "_h");

        public WWWFile.DownloadPath? EventTailPath => PathOf(model.eventImageTail, "_t");

        public static Data Of(EventManagementData row) => new(row);

        private WWWFile.DownloadPath? PathOf(string[]? images, string suffix)
        {
            Language language = LocaleControl.LanguageBuiltInType;
            return images is null ? null
                : AssetPathControl.ToImagePath(images[language.GetIndex()], AssetPathControl.PATH_FOLDER_IMAGE_EVENT_MISSION,
                    Code.ToString(CultureInfo.InvariantCulture), suffix + language.GetSuffix());
        }
    }

    private const short OutsideTaiwan = 1, InTaiwan = 2;

    /// <summary>The lobby leads to the missions.</summary>
    public static bool IsMissionNavigator { get; set; } = true;

    /// <summary>What runs now.</summary>
    public static List<Data> DisplayList => [.. All.Where(static it => it.IsDisplayed)];

    /// <summary>The event for new players or for those who come back, if this is one.</summary>
    public static Data? SpecialEvent => DisplayList.Find(static it => it.IsSpecialEventType);

    private static IEnumerable<Data> All => Ordered.Where(static it => it.IsInRegion);

    /// <summary>The place of an event among those of now, by the key of its row; -1 for none.</summary>
    public static int FidDisplayIndex(short code) => DisplayList.FindIndex(it => it.Code == code);

    /// <summary>The event of that code, if it has missions.</summary>
    public static Data? FindMission(short eventCode) =>
        All.FirstOrDefault(it =>
            it.EventCode == eventCode && it.EventType is EventManagementType.MISSION or EventManagementType.NEWBIE or EventManagementType.COMEBACK);

    public static Data? Find(EventManagementType type, short eventCode) => All.FirstOrDefault(it => it.EventType == type && it.EventCode == eventCode);

    /// <summary>The event of now in which items are collected.</summary>
    public static Data? GetOpenCollect() => DisplayList.Find(static it => it.EventType == EventManagementType.COLLECT);
}
