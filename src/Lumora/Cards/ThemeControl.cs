using System.Globalization;

namespace Lumora;

/// <summary>The sets of cards: each holds one card for every member of a group.</summary>
public abstract class ThemeControl : Catalogue<int, ThemeData, ThemeControl.Data>
{
    public sealed class Data : IEntry<ThemeData, Data>
    {
        private readonly ThemeData model;

        public Data(ThemeData model)
        {
            this.model = model;
            SpecialType = model.specialType is { } type ? SpecialTypeDataControl.Find(type) : null;
            List<short> badges = model.cardbookMarkCode.Length == 0 ? [] : Json.Read<List<short>>(model.cardbookMarkCode) ?? [];
            CardBookMarkList = [.. badges.Select(ExtraResourceControl.FindPath)];
            CardBookGoList = [.. badges.Select(CardBookControl.BadgeGoList.Contains)];
            AssetControl.AddDownloadPath(SmallNameImagePath);
            AssetControl.AddDownloadPath(LargeNameImagePath);
        }

        public int Code => model.code32;

        public string Name => LocaleControl.GetString(model.localeName);

        /// <summary>Its place among the sets of the group.</summary>
        public short Index => model.index;

        /// <summary>What statistics call it.</summary>
        public string AnalyticsData => model.analyticsData;

        public short ThemeTypeCode => model.themeTypeCode;

        /// <summary>Its cards play in rehearsals.</summary>
        public bool RehearsalTheme => model.rehearsalTheme;

        public bool IsLimitedTheme => model.limitedType == 1;

        /// <summary>The weight with which an exchange gives this set.</summary>
        public short? ThemePercentage => model.themePercentage;

        /// <summary>Its cards are seen on a stage of their own.</summary>
        public bool IsSpecialType => model.specialType is not null;

        public short specialTypeCode => model.specialType!.Value;

        public SpecialTypeDataControl.Data? SpecialType { get; }

        /// <summary>The badges that the set has in the card book; null for one without a picture.</summary>
        public List<WWWFile.DownloadPath?> CardBookMarkList { get; }

        /// <summary>Which of them lead to the shop.</summary>
        public List<bool> CardBookGoList { get; }

        public WWWFile.DownloadPath SmallNameImagePath => field ??= PathOf(model.nameImageSmall, "_s");

        public WWWFile.DownloadPath LargeNameImagePath => field ??= PathOf(model.nameImageLarge, "_l");

        public WWWFile.DownloadPath ZoomNameImagePath => field ??= PathOf(model.nameImageZoom, "_z");

        public static Data Of(ThemeData row) => new(row);

        private WWWFile.DownloadPath PathOf(string url, string suffix) =>
            AssetPathControl.ToImagePath(url, AssetPathControl.PATH_FOLDER_IMAGE_THEME_NAME, Code.ToString(CultureInfo.InvariantCulture), suffix);
    }

    /// <summary>Sets that count once more in decks with a card of the special artist.</summary>
    public static List<int> SpecialSetList { get; set; } = [];
}
