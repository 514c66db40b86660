namespace Lumora;

/// <summary>The backgrounds of the lobby on sale.</summary>
public abstract class LobbyBgStoreDataControl : Catalogue<short, LobbyBgStoreData, LobbyBgStoreDataControl.Data>
{
    /// <summary>How a background is come by.</summary>
    public enum SELL_TYPE
    {
        Normal,
        Limited,
        Event,
        Free,
    }

    /// <summary>How the player stands to an offer.</summary>
    public enum BgStatus
    {
        NotHave,
        Have,
        Using,

        /// <summary>It has ended.</summary>
        OldDay,

        /// <summary>It comes of an event.</summary>
        Event,

        /// <summary>The same, and the way there is known.</summary>
        LinkEvent,
    }

    public sealed class Data(LobbyBgStoreData model) : IEntry<LobbyBgStoreData, Data>
    {
        public static Data Of(LobbyBgStoreData row) => new(row);

        public short Code => model.code;

        /// <summary>The background that it sells.</summary>
        public short LobbyBgID => model.lobbyBgID;

        public LobbyBgDataControl.Data? Background => LobbyBgDataControl.Find(LobbyBgID);

        public short OrderIndex => model.orderIndex;

        public SELL_TYPE SellType => (SELL_TYPE)model.sellType;

        /// <summary>A word on how it is sold; most have none.</summary>
        public string SellName => model.sellName is { } name ? LocaleControl.GetString(name) : "";

        public string Description => LocaleControl.GetString(model.description);

        /// <summary>An unknown currency stands for rhythm points.</summary>
        public PaymentCategory PaymentCategory => model.paymentCategory is not { } category ? PaymentCategory.NONE
            : Enum.IsDefined((PaymentCategory)category) ? (PaymentCategory)category : PaymentCategory.RHYTHM_POINT;

        public int Price => (int)(model.price ?? 0);

        /// <summary>Null for an offer that has always been there.</summary>
        public DateTime? StartAt { get; } = TimeOf(model.timeStartAt);

        /// <summary>Null for one that stays.</summary>
        public DateTime? EndAt { get; } = TimeOf(model.timeEndAt);

        public bool HasBegun => StartAt is null || StartAt <= TimeControl.CurrentTime;

        public bool HasEnded => EndAt <= TimeControl.CurrentTime;

        /// <summary>The offer leads to the event that gives it.</summary>
        public bool IsLink => model.isLink ?? false;

        public short EventManagementID => model.eventManagementID ?? 0;

        /// <summary>Who has it keeps it, whatever became of the offer.</summary>
        public BgStatus Status => MyLobbyControl.IsEquipped(LobbyBgID) ? BgStatus.Using
            : MyLobbyControl.IsHaveBgState(LobbyBgID) ? BgStatus.Have
            : HasEnded ? BgStatus.OldDay
            : SellType != SELL_TYPE.Event ? BgStatus.NotHave
            : IsLink ? BgStatus.LinkEvent : BgStatus.Event;

        /// <summary>The menu of the shop.</summary>
        public short StoreMenuID => model.StoreMenuID;

        public bool IsNonPurchasable => model.isNonPurchasable ?? false;

        public string AnalyticsData => model.analyticsData;

        internal bool IsForThisDevice => model.targetDevice is null or -1 or (int)Channel.COMMON || model.targetDevice == (int)VersionControl.TargetDevice;

        private static DateTime? TimeOf(long? ms) => ms >= 1 ? ms.Value.MsToDateTime() : null;
    }

    /// <summary>What is or was on sale, in its order. Offers that have ended stay.</summary>
    public static List<Data> DisplayList => [.. Map.Values.Where(static it => it.HasBegun).OrderBy(static it => it.OrderIndex)];

    /// <summary>When the next sale begins; null while none is planned.</summary>
    public static DateTime? NextStart => Map.Values.Where(static it => !it.HasBegun).Min(static it => it.StartAt);

    /// <summary>The groups whose backgrounds are among the offers.</summary>
    public static IEnumerable<int> GroupIdList => Map.Values.Select(static it => it.Background?.GroupID).OfType<int>().Distinct();

    public static new void Open()
    {
        Catalogue<short, LobbyBgStoreData, Data>.Open();
        foreach (Data other in Map.Values.Where(static it => !it.IsForThisDevice).ToArray())
            Map.Remove(other.Code);
    }

    /// <summary>The first offer of a background; null for one that nobody sells.</summary>
    public static Data? GetStoreData(short background) => Map.Values.FirstOrDefault(it => it.LobbyBgID == background);

    public static bool CheckHasItem(short menu) => DisplayList.Exists(it => it.StoreMenuID == menu);

    /// <summary>A sale of the menu has begun since then.</summary>
    public static bool HasNewItem(DateTime since, short menu) => DisplayList.Exists(it => it.StoreMenuID == menu && it.StartAt > since);
}
