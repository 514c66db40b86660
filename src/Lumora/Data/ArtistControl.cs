using System.Globalization;
using Lumora.Art;

namespace Lumora;

/// <summary>The artist catalogue: those who come with the program until the table of the login takes their place.</summary>
public abstract class ArtistControl : Catalogue<int, ArtistData, ArtistControl.Data>
{
    /// <summary>One artist as every screen reads it.</summary>
    public sealed class Data(ArtistData model) : IEntry<ArtistData, Data>, IComparable<Data>
    {
        private DateTime anniversaryBirthdayDate;

        public int Code => model.code32;

        public string Name => LocaleControl.GetName(model.localeName, model.name);

        public int LocalNameCode => model.localeName;

        public int GroupCode => model.group;

        public string? GroupName => GroupControl.Find(model.group)?.Name;

        /// <summary>The place in the group's deck.</summary>
        public short Index => model.index;

        public PositionType? Position => model.position;

        /// <summary>Written "yyyy-MM-dd".</summary>
        public string Birthday => LocaleControl.GetString(model.birthday);

        /// <summary>Month and day, as the player's language has them.</summary>
        public string BirthdayInWords => InWords(Birthday, TimeControl.ShortDate);

        public string DateOfBirth => InWords(Birthday, TimeControl.LongDate);

        public string BonusBirthday => Birthday;

        public string Debut => InWords(LocaleControl.GetString(model.debut), TimeControl.LongDate);

        public string DebutAlbum => LocaleControl.GetString(model.debutAlbum);

        /// <summary>Players can take this face for their profile.</summary>
        public bool IsProfileImage => model.isProfileImage;

        /// <summary>What statistics call the artist, and the name that they are told.</summary>
        public string AnalyticsData => model.analyticsData;

        public string ArtistName => model.artistName;

        public WWWFile.DownloadPath ArtistNameImagePath => field ??= PathOf(model.nameImage, AssetPathControl.PATH_FOLDER_IMAGE_ARTIST_NAME);

        public WWWFile.DownloadPath ArtistNameImageZoomPath => field ??= PathOf(model.nameImageZoom, AssetPathControl.PATH_FOLDER_IMAGE_ARTIST_NAME, "_z");

        public WWWFile.DownloadPath ProfileImagePath => field ??= PathOf(model.profileImage, AssetPathControl.PATH_FOLDER_IMAGE_ARTIST_PROFILE);

        /// <summary>What stands in a place without a card.</summary>
        public WWWFile.DownloadPath SmallEmptyImagePath => field ??= PathOf(model.emptyImageSmall, AssetPathControl.PATH_FOLDER_IMAGE_ARTIST_EMPTY, "_s");

        public WWWFile.DownloadPath LargeEmptyImagePath => field ??= PathOf(model.emptyImageLarge, AssetPathControl.PATH_FOLDER_IMAGE_ARTIST_EMPTY, "_l");

        /// <summary>From when to when the birthday found last is celebrated.</summary>
        public string AnniversaryPeriod => AnniversaryDay.Period(anniversaryBirthdayDate, GameControl.BirthdayBonusDays);

        public static Data Of(ArtistData row) => new(row);

        /// <summary>What the artist looks like on the picture of that number; 0 is the one without a card.</summary>
        public ArtistLook Look(int picture) => ArtistLook.Of(Code, picture);

        /// <summary>The birthday that is being celebrated at that time; <see cref="DateTime.MinValue"/> for none.</summary>
        public DateTime BirthdayAnniversaryDate(DateTime now, DateTime birthDayDate) =>
            anniversaryBirthdayDate = AnniversaryDay.Find(now, birthDayDate, GameControl.BirthdayBonusDays);

        public int CompareTo(Data? other) => other is null ? 1 : Index - other.Index;

        private static string InWords(string date, Func<DateTime, string> write) =>
            DateTime.TryParse(date, CultureInfo.InvariantCulture, out DateTime day) ? write(day) : "";

        private WWWFile.DownloadPath PathOf(string url, string folder, string? suffix = null) =>
            AssetPathControl.ToImagePath(url, folder, Code.ToString(CultureInfo.InvariantCulture), suffix);
    }

    /// <summary>The artist whose cards and sets count apart from all others; 0 for none.</summary>
    public static int SpecialArtistCode { get; set; }

    public static void SetBuiltIn()
    {
        BuiltInData.Open<int, ArtistData>(static () => BuiltInTables.FirstArtists, static row => row.code32);
        Storage<int, ArtistData>.AddArray([.. BandInfo.ReadAll().SelectMany(ToRows)], static row => row.code32);

        Catalogue<int, ArtistData, Data>.Open();
        GroupControl.OpenBuiltIn();
    }

    public static new void Open()
    {
        Catalogue<int, ArtistData, Data>.Open();
        foreach (Data artist in Map.Values)
            foreach (WWWFile.DownloadPath path in new[] { artist.ArtistNameImagePath, artist.ProfileImagePath, artist.SmallEmptyImagePath,
                artist.LargeEmptyImagePath })
                AssetControl.AddDownloadPath(path);
        if (Find(SpecialArtistCode) is { } special)
            GroupControl.SpecialArtistGroupCode = special.GroupCode;
    }

    private static IEnumerable<ArtistData> ToRows(BandInfo band) =>
        band.Members.Select((name, index) => new ArtistData
        {
            code32 = band.Code * ArtistData.CodesOfGroup + index,
            group = band.Code,
            index = (short)index,
            localeName = TextCodes.ArtistNames + band.Code * ArtistData.CodesOfGroup + index,
            name = name,
        });
}
