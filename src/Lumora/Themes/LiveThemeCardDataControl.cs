using System.Globalization;

namespace Lumora;

/// <summary>The cards of live themes, whether the player has them or not. The themes must be open.</summary>
public abstract class LiveThemeCardDataControl : Catalogue<short, LiveThemeCardData, LiveThemeCardDataControl.Data>
{
    public sealed class Data(LiveThemeCardData model) : IEntry<LiveThemeCardData, Data>
    {
        public static Data Of(LiveThemeCardData row) => new(row);

        public short Code => model.code;

        public short LiveThemeID => model.liveThemeID;

        public int ArtistID => model.artistID;

        public LiveThemeDataControl.Data? LiveTheme { get; } = LiveThemeDataControl.Find(model.liveThemeID);

        public ArtistControl.Data? ArtistData { get; } = ArtistControl.Find(model.artistID);

        public int GroupCode => LiveTheme?.GroupID ?? 0;

        public bool IsLiveThemeSign => model.liveThemeSignLarge.Length > 0;

        public bool IsLiveThemeSound => model.liveThemeSoundID is not null;

        public short LiveThemeSoundID => model.liveThemeSoundID ?? 0;

        public bool IsLiveThemeGif => model.liveThemeGifID is not null;

        public short LiveThemeGifID => model.liveThemeGifID ?? 0;

        /// <summary>What stands in the place of a card that the player lacks.</summary>
        public WWWFile.DownloadPath EmptyImageSmall => field ??= PathOf(model.emptyImageSmall, "_es");

        public WWWFile.DownloadPath EmptyImageLarge => field ??= PathOf(model.emptyImageLarge, "_el");

        public WWWFile.DownloadPath LiveThemeImageSmall => field ??= PathOf(model.liveThemeImageSmall, "_s");

        public WWWFile.DownloadPath LiveThemeImageLarge => field ??= PathOf(model.liveThemeImageLarge, "_l");

        /// <summary>The artist alone, and what lies behind.</summary>
        public WWWFile.DownloadPath RemoveBGImageLarge => field ??= PathOf(model.removeBGImageLarge, "_rl");

        public WWWFile.DownloadPath BackdropImage => field ??= PathOf(model.backdropImage, "_back");

        /// <summary>Stands behind a song.</summary>
        public WWWFile.DownloadPath ArtistBgImage => field ??= PathOf(model.artistBgImage, "_bg");

        public WWWFile.DownloadPath LiveThemeSignLargeImage => field ??= PathOf(model.liveThemeSignLarge, "_sign_l");

        public WWWFile.DownloadPath LiveThemeSignSmallImage => field ??= PathOf(model.liveThemeSignSmall, "_sign_s");

        /// <summary>What is shown all over the book. The large ones come when somebody looks at them.</summary>
        internal WWWFile.DownloadPath[] SmallPictures => [EmptyImageSmall, LiveThemeImageSmall, LiveThemeSignSmallImage];

        private WWWFile.DownloadPath PathOf(string url, string suffix) =>
            AssetPathControl.ToImageReversePath(url, AssetPathControl.PATH_FOLDER_IMAGE_LIVETHEME_CARD, Code.ToString(CultureInfo.InvariantCulture), suffix);
    }

    public static new void Open()
    {
        Catalogue<short, LiveThemeCardData, Data>.Open();
        foreach (WWWFile.DownloadPath picture in Map.Values.SelectMany(static it => it.SmallPictures))
            AssetControl.AddDownloadPath(picture);
    }

    /// <summary>The card that has this sound.</summary>
    public static Data? FindAsSoundID(short code) => Map.Values.FirstOrDefault(it => it.IsLiveThemeSound && it.LiveThemeSoundID == code);

    /// <summary>The card that has this movie.</summary>
    public static Data? FindAsVideoID(short code) => Map.Values.FirstOrDefault(it => it.IsLiveThemeGif && it.LiveThemeGifID == code);
}
