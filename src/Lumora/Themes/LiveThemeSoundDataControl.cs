/*
 * Turns rows of sounds into entries, which LiveThemeControl.GetNeedResourceList finds by code to
 * learn which sounds are still to be fetched.
 */
using System.Globalization;

namespace Lumora;

/// <summary>The sounds of live themes.</summary>
public abstract class LiveThemeSoundDataControl : Catalogue<short, LiveThemeSoundData, LiveThemeSoundDataControl.Data>
{
    public sealed class Data(LiveThemeSoundData model) : IEntry<LiveThemeSoundData, Data>
    {
        public static Data Of(LiveThemeSoundData row) => new(row);

        public short Code => model.code;

        /// <summary>
        /// Built at the first call and kept for the later ones.
        /// </summary>
        public WWWFile.DownloadPath SoundPreviewDownloadPath => field ??=
            AssetPathControl.ToSoundPath(model.liveThemeSound, AssetPathControl.PATH_FOLDER_LIVETHEME_SOUND, Code.ToString(CultureInfo.InvariantCulture));
    }
}
