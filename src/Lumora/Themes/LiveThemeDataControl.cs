/*
 * Wraps each theme row in an entry that finds its group, its names in the player's language, its
 * light and its background movie. Opening fills the catalogue first and then hands the movie paths
 * to AssetControl. LiveThemeControl.Open later walks the Map to build the book, and leaves out
 * themes whose Group is null.
 */
using System.Globalization;

namespace Lumora;

/// <summary>All live themes that there are.</summary>
public abstract class LiveThemeDataControl : Catalogue<short, LiveThemeData, LiveThemeDataControl.Data>
{
    public sealed class Data(LiveThemeData model) : IEntry<LiveThemeData, Data>
    {
        private const string UsualAura = "B8FFF12C";

        public static Data Of(LiveThemeData row) => new(row);

        public short Code => model.code;

        public int GroupID => model.groupID;

        /// <summary>
        /// Looked up once, when the entry is made, so the groups must be there before the themes
        /// are opened.
        /// </summary>
        public GroupControl.Data? Group { get; } = GroupControl.Find(model.groupID);

        public short OrderIndex => model.orderIndex;

        public string LocaleName => LocaleControl.GetString(model.localeName);

        public string SaleLocaleName => LocaleControl.GetString(model.saleLocaleName);

        /// <summary>A movie plays behind its cards.</summary>
        public bool IsLiveThemeBackgroundVideo => model.liveThemeEffect.Length > 0;

        /// <summary>Null without one.</summary>
        public WWWFile.DownloadPath? VideoDownloadPath => !IsLiveThemeBackgroundVideo ? null
            : field ??= AssetPathControl.ToVideoPath(model.liveThemeEffect, AssetPathControl.PATH_FOLDER_LIVETHEME_BACKGROUND_VIDEO,
                Code.ToString(CultureInfo.InvariantCulture));

        /// <summary>A light surrounds its cards.</summary>
        public bool IsLiveThemeAura => model.liveThemeAuraPreset is not null;

        /// <summary>
        /// 0 is a preset of its own as well as the answer for none, so ask IsLiveThemeAura first.
        /// </summary>
        public short LiveThemeAuraPreset => model.liveThemeAuraPreset ?? 0;

        public Color32 LiveThemeAuraColor => KilnExtension.ToColor32(model.liveThemeAuraColor.Length > 0 ? model.liveThemeAuraColor : UsualAura);
    }

    public static new void Open()
    {
        Catalogue<short, LiveThemeData, Data>.Open();
        foreach (Data theme in Map.Values)
            AssetControl.AddDownloadPath(theme.VideoDownloadPath);
    }
}
