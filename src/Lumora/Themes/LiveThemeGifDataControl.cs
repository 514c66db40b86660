/*
 * Turns rows of moving pictures into entries, which LiveThemeControl.GetNeedResourceList finds by
 * code to learn what is still to be fetched.
 */
using System.Globalization;

namespace Lumora;

/// <summary>The moving pictures of live themes.</summary>
public abstract class LiveThemeGifDataControl : Catalogue<short, LiveThemeGifData, LiveThemeGifDataControl.Data>
{
    public sealed class Data(LiveThemeGifData model) : IEntry<LiveThemeGifData, Data>
    {
        public static Data Of(LiveThemeGifData row) => new(row);

        public short Code => model.code;

        /// <summary>It is heard as well.</summary>
        public bool IsVideoSound => model.gifSound;

        /// <summary>
        /// Built at the first call and then kept, so later calls return the same path object.
        /// </summary>
        public WWWFile.DownloadPath VideoDownloadPath => field ??=
            AssetPathControl.ToVideoReversePath(model.liveThemeGif, AssetPathControl.PATH_FOLDER_LIVETHEME_VIDEO, Code.ToString(CultureInfo.InvariantCulture));
    }
}
