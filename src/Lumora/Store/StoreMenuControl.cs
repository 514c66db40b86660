using System.Globalization;
using TYPE = Lumora.StorePopup.TYPE;

namespace Lumora;

/// <summary>The menus of the shop. Each opens a page, and those of a group stand together.</summary>
public abstract class StoreMenuControl : Catalogue<short, StoreMenuData, StoreMenuControl.Data>
{
    /// <summary>Menus that the game knows by name.</summary>
    public enum STORECODE
    {
        New0 = 0,
        Recommand100 = 100,
        Cardpack2000 = 2000,
        Cardpack2001 = 2001,
        Diamond = 3000,
        Rhytmpoint = 3001,
        Headphone = 3002,
        Select4000 = 4000,
        MyStore = 6000,
        Lobbybg7000 = 7000,
        ArtistPack = 8000,
        Inventory = 9000,
        PopupStore = 10000,
    }

    /// <summary>Menus that stand together.</summary>
    public sealed record Group(short Code, string Name, List<Data> Menus);

    public sealed class Data(StoreMenuData model) : IEntry<StoreMenuData, Data>
    {
        private const string SeenFormat = "yyyy-MM-dd HH:mm:ss";

        private readonly short[] pointRewards = model.pointRewardID is { Length: > 0 } codes ? Json.Read<short[]>(codes) ?? [] : [];

        public static Data Of(StoreMenuData row) => new(row);

        public short Code => model.code;

        public short TapGroup => model.tabGroup;

        public short OrderIndex => model.orderIndex;

        public string TapGroupName => LocaleControl.GetString((int)(model.tabGroupName ?? 0));

        public string TapName => LocaleControl.GetString((int)(model.tabName ?? 0));

        /// <summary>The page that it opens.</summary>
        public TYPE StoreType => (TYPE)model.storeType;

        /// <summary>An event has something to do with it.</summary>
        public bool IsEvent => model.badgeIcon != 0;

        /// <summary>A free pack is there to be taken.</summary>
        public bool IsFree => (STORECODE)Code switch
        {
            STORECODE.Cardpack2000 => ADControl.IsEnabled(ADType.PremiumCardPack),
            STORECODE.Cardpack2001 => ADControl.IsEnabled(ADType.NormalCardPack),
            _ => false,
        };

        /// <summary>Something has come since the player was there, or came to the game.</summary>
        public bool IsNew => StoreType switch
        {
            TYPE.NewBanner => StoreNewsControl.DisplayList.Exists(it => it.StartAt > Seen),
            TYPE.MyStore => UserControl.MyStoreRefreshTime.Date > Seen.Date,
            TYPE.BGStore => MyLobbyControl.HasNewItem,
            TYPE.ArtistPack => ArtistStoreDataControl.HasNewItem(Seen, Code),
            _ => Products.Exists(it => it.StartAt > Seen),
        };

        /// <summary>What its page sells now: first what takes the whole height.</summary>
        public List<StoreProduct> Products => [.. ProductsOf(StoreType).Where(it => it.StoreMenuID == Code).OrderByDescending(static it => it.IsLarge)];

        /// <summary>What points come to that its page sells.</summary>
        public List<PointRewardControl.Data> PointRewards => PointRewardControl.DisplayList.FindAll(it => pointRewards.Contains(it.Code));

        /// <summary>Its page has something to show.</summary>
        public bool IsShown => model.unLock && StoreType switch
        {
            TYPE.NewBanner => StoreNewsControl.DisplayList.Count > 0,
            TYPE.BGStore => true,
            TYPE.ArtistPack => ArtistStoreDataControl.OffersOf(Code).Count > 0,
            TYPE.MyStore => MyStoreInfoControl.DisplayData is not null,
            _ => Products.Count > 0,
        };

        private string SeenKey => $"{(STORECODE)Code}";

        private DateTime Seen => DateTime.TryParseExact(Prefs.GetText(SeenKey, ""), SeenFormat, CultureInfo.InvariantCulture, DateTimeStyles.None,
            out DateTime time) && time > LoginControl.createdAt && time <= TimeControl.CurrentTime ? time : LoginControl.createdAt;

        public void MarkSeen() => Prefs.SetText(SeenKey, TimeControl.CurrentTime.ToString(SeenFormat, CultureInfo.InvariantCulture));
    }

    /// <summary>The groups that have something to show, in the order of the table.</summary>
    public static List<Group> Groups =>
    [
        .. from menu in Map.Values
           where menu.IsShown
           group menu by menu.TapGroup into it
           select new Group(it.Key, it.First().TapGroupName, [.. it.OrderBy(static menu => menu.OrderIndex)]),
    ];

    /// <summary>The first menu of a page, or the first of all where it has none.</summary>
    public static Data? FirstOf(TYPE page)
        => Map.Values.FirstOrDefault(it => it.StoreType == page && it.IsShown) ?? Map.Values.FirstOrDefault(static it => it.IsShown);

    /// <summary>When other products stand on a page.</summary>
    public static DateTime NextChange(TYPE page)
    {
        DateTime now = TimeControl.CurrentTime;
        return page switch
        {
            TYPE.NewBanner => StoreNewsControl.NextChange(now),
            TYPE.Recommend => RecommendStoreControl.NextChange(now),
            TYPE.CardPack => CardStoreControl.NextChange(now, Inset),
            TYPE.RhythmPoint => RhythmPointStoreControl.NextChange(now, Inset),
            TYPE.Headphone or TYPE.Mic => HeadphoneStoreControl.NextChange(now, Inset),
            TYPE.Special => SpecialStoreControl.NextChange(now),
            TYPE.ArtistPack => ArtistStoreDataControl.NextChange(now),
            TYPE.MyStore when MyStoreInfoControl.RefreshTime > now => MyStoreInfoControl.RefreshTime,
            _ => DateTime.MaxValue,
        };
    }

    /// <summary>Seconds that keep a player from buying what is about to go.</summary>
    private const int Inset = 5;

    private static IEnumerable<StoreProduct> ProductsOf(TYPE page)
    {
        DateTime now = TimeControl.CurrentTime;
        IEnumerable<StoreProduct> all = page switch
        {
            TYPE.Recommend => RecommendStoreControl.Current(now),
            TYPE.Diamond => DiamondStoreControl.Current(now, Inset),
            TYPE.CardPack => CardStoreControl.Current(now, Inset).OrderByDescending(static it => it.IsAD && ADControl.IsEnabled(it.AdType)),
            TYPE.RhythmPoint => RhythmPointStoreControl.Current(now, Inset),
            TYPE.Headphone or TYPE.Mic => HeadphoneStoreControl.Current(now, Inset),
            TYPE.InvenExpand => CardInvenExpandStoreControl.Current(now, Inset),
            TYPE.Special => SpecialStoreControl.Current(now),
            _ => [],
        };
        return all.Where(static it => it.IsAvailable);
    }
}
