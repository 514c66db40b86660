using System.Globalization;

namespace Lumora;

/// <summary>The backgrounds of the lobby.</summary>
public abstract class LobbyBgDataControl : Catalogue<short, LobbyBgData, LobbyBgDataControl.Data>
{
    public sealed class Data(LobbyBgData model) : IEntry<LobbyBgData, Data>
    {
        public static Data Of(LobbyBgData row) => new(row);

        public short Code => model.code;

        public int GroupID => model.groupID;

        public string BgName => LocaleControl.GetString(model.bgName);

        /// <summary>What rewards and notices call it.</summary>
        public string ItemName => LocaleControl.GetString(model.itemName);

        public string AnalyticsData => model.analyticsData;

        /// <summary>The colour of its light, and of what is written on that.</summary>
        public Color ProductBgColor => ToColor(model.productBgColor);

        public Color ProductFontColor => ToColor(model.productFontColor);

        /// <summary>The whole picture.</summary>
        public WWWFile.DownloadPath BgImageSmall => field ??= PathOf(model.bgImageSmall, "_s");

        /// <summary>It may be clear where the lobby's own stage is to be seen.</summary>
        public WWWFile.DownloadPath BgImageLarge => field ??= PathOf(model.bgImageLarge, "_l");

        private WWWFile.DownloadPath PathOf(string url, string suffix) =>
            AssetPathControl.ToImagePath(url, AssetPathControl.PATH_FOLDER_IMAGE_LOBBY_BG_STORE, Code.ToString(CultureInfo.InvariantCulture), suffix);

        private static Color ToColor(string text) => Color32.TryParse($"#{text}", out Color32 color) ? color : Color.White;
    }

    /// <summary>What every player has, as a list of codes in JSON.</summary>
    public static string DefaultBG { get; set; } = "[]";

    public static List<Data> DefaultBGData => [.. (Json.Read<List<short>>(DefaultBG) ?? []).Select(Find).OfType<Data>()];

    public static new void Open()
    {
        Catalogue<short, LobbyBgData, Data>.Open();
        foreach (Data background in Map.Values)
            AssetControl.AddDownloadPath(background.BgImageSmall);
    }
}
