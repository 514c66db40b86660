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

        public WWWFile.DownloadPath BgImageSmall => field ??= PathOf(model.bgImageSmall, "_s");

        public WWWFile.DownloadPath BgImageLarge => field ??= PathOf(model.bgImageLarge, "_l");

        private WWWFile.DownloadPath PathOf(string url, string suffix) =>
            AssetPathControl.ToImagePath(url, AssetPathControl.PATH_FOLDER_IMAGE_LOBBY_BG_STORE, Code.ToString(CultureInfo.InvariantCulture), suffix);
    }

    /// <summary>The codes of those that a player has from the start: a JSON array.</summary>
    public static string DefaultBG { get; set; } = "[]";

    public static List<Data> DefaultBGData => [.. (Json.Read<short[]>(DefaultBG) ?? []).Select(Find).OfType<Data>()];
}
