using System.Globalization;

namespace Lumora;

/// <summary>The pictures that players can choose for their profile.</summary>
public abstract class ProfileControl : Catalogue<int, ProfileData, ProfileControl.Data>
{
    public sealed class Data(ProfileData model) : IEntry<ProfileData, Data>, IComparable<Data>
    {
        private const int PicturesOfArtist = 100;

        private const short PaidInRhythmPoints = 3;

        public int Code => model.code32;

        public int GroupCode => model.groupCode;

        public int ArtistCode => model.artistCode;

        public ArtistControl.Data? Artist { get; } = ArtistControl.Find(model.artistCode);

        /// <summary>Artist by artist, and the pictures of each in their own order.</summary>
        public int Index => model.index + PicturesOfArtist * (Artist?.Index ?? 0);

        public int EventType => model.eventType;

        public short ProfileType => model.profileType;

        public short SaleItem => model.saleItem;

        public short PaymentType => model.paymentType ?? 0;

        public PaymentCategoryControl.PaymentCash.TYPE Currency =>
            PaymentType == PaidInRhythmPoints ? PaymentCategoryControl.PaymentCash.TYPE.RhythmPoint : PaymentCategoryControl.PaymentCash.TYPE.Diamond;

        public int Price => model.price;

        /// <summary>It has to be bought or won, and the player has not done so.</summary>
        public bool IsLocked => (EventType > 0 || SaleItem == 1) && !UserControl.IsOwnProfile(Code);

        public string EventCode => model.eventCode;

        public string AnalyticsData => model.analyticsData;

        public long StartAt => model.timeStartAt ?? 0;

        public long EndAt => model.timeEndAt ?? 0;

        public string Name => LocaleControl.GetString(model.name ?? -1);

        /// <summary>It is on sale now.</summary>
        public bool WithinPeriod
        {
            get
            {
                TimeSpan left = default;
                return TimeControl.WithinPeriod(StartAt, EndAt, ref left);
            }
        }

        public WWWFile.DownloadPath ProfileImagePath
            => field ??= AssetPathControl.ToImagePath(model.profileImage, AssetPathControl.PATH_FOLDER_IMAGE_PROFILE,
                Code.ToString(CultureInfo.InvariantCulture));

        public static Data Of(ProfileData row) => new(row);

        public int CompareTo(Data? other) => other is null ? 1 : Index - other.Index;
    }

    /// <summary>The first picture of a group that players can have.</summary>
    public static Data? FirstData => Map.Values.FirstOrDefault(static it => it.GroupCode != InventoryControl.NotAvailableGroupCode);

    /// <summary>The first picture of each group.</summary>
    public static Dictionary<int, int> groupMap { get; private set; } = [];

    /// <summary>The artists must be open.</summary>
    public static new void Open()
    {
        Catalogue<int, ProfileData, Data>.Open();
        groupMap = Map.Values.DistinctBy(static it => it.GroupCode).ToDictionary(static it => it.GroupCode, static it => it.Code);
        foreach (Data picture in Map.Values)
            AssetControl.AddDownloadPath(picture.ProfileImagePath);
    }

    public static new void Close()
    {
        Catalogue<int, ProfileData, Data>.Close();
        groupMap = [];
    }
}
