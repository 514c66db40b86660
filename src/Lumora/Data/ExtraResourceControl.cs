using System.Globalization;

namespace Lumora;

/// <summary>Icons, pictures, movies and pages that features name by their numbers.</summary>
public abstract class ExtraResourceControl : Catalogue<short, ExtraResourceData, ExtraResourceControl.Data>
{
    private const short LastMovie = 10, FirstIcon = 201, LastIcon = 999, AutoSync = 1004, LanguagePicture = 1005;

    public sealed class Data(ExtraResourceData model) : IEntry<ExtraResourceData, Data>
    {
        public static Data Of(ExtraResourceData row) => new(row);

        public short Code => model.code;

        public string Url => model.url;

        public bool IsIcon => Code is >= FirstIcon and <= LastIcon;

        /// <summary>A movie behind the menus; its number is that of the movie there.</summary>
        public bool IsMovie => Code is >= 1 and <= LastMovie;

        /// <summary>The picture, which may be another one in each language; null for a page or a movie.</summary>
        public WWWFile.DownloadPath? DownloadPath => MakePicturePath();

        public WWWFile.DownloadPath VideoDownloadPath => field ??=
            new(WWWFile.TYPE.Video, Address, AssetControl.MakeVideoFilePath(Code), UriQuery.ExtractQueryText(Address), shared: true);

        private string Address => URLsControl.FindUrl(model.url) ?? "";

        private string FileName => Code.ToString(CultureInfo.InvariantCulture);

        private WWWFile.DownloadPath? MakePicturePath()
        {
            if (IsIcon)
                return AssetPathControl.ToImagePath(Address, AssetPathControl.PATH_FOLDER_IMAGE_ICON, FileName);
            if (Code == AutoSync)
                return new(WWWFile.TYPE.Texture, Address, AssetPathControl.PATH_FOLDER_AUTO_SYNC, UriQuery.ExtractQueryText(Address), shared: true);
            Language language = LocaleControl.LanguageBuiltInType;
            // Pictures of the game ship with it, in each language.
            if (Address.Contains("{0}"))
                return new(WWWFile.TYPE.Texture, Address.Replace("{0}", $"{language}", StringComparison.Ordinal));
            if (IsMovie || !Address.Contains(".png?v="))
                return null;
            return Code == LanguagePicture
                ? AssetPathControl.ToImagePath(AssetPathControl.ConvertImageURL(Address, language.ToString()),
                    AssetPathControl.PATH_FOLDER_IMAGE_EXTRA_RESOURCE, FileName, language.GetSuffix())
                : AssetPathControl.ToImagePath(Address, AssetPathControl.PATH_FOLDER_IMAGE_EXTRA_RESOURCE, FileName);
        }
    }

    public static new void Open()
    {
        Catalogue<short, ExtraResourceData, Data>.Open();
        foreach (Data resource in Map.Values)
        {
            if (resource.IsMovie)
                VideoControl.Instance?.ReplaceUri(resource.Code, WWWFile.DownloadPath.GetFileInstalledUri(resource.VideoDownloadPath, isRootSlash: false)!);
            // The calibration loads its own picture.
            if (resource.Code != AutoSync)
                AssetControl.AddDownloadPath(resource.IsMovie ? resource.VideoDownloadPath : resource.DownloadPath);
        }
    }

    /// <summary>The picture of that number, if there is one.</summary>
    public static WWWFile.DownloadPath? FindPath(short code) => Find(code)?.DownloadPath;
}
