/*
 * Tells how much of a package the player has already. The row holds its codes as JSON text, one
 * list for each kind, and Owned counts them against what LiveThemeControl holds at that moment.
 * Nothing is cached, so the answers change as the collection does.
 */
using System.Globalization;

namespace Lumora;

/// <summary>What is sold together of live themes.</summary>
public abstract class LiveThemePackageDataControl : Catalogue<short, LiveThemePackageData, LiveThemePackageDataControl.Data>
{
    public sealed class Data(LiveThemePackageData model) : IEntry<LiveThemePackageData, Data>
    {
        public static Data Of(LiveThemePackageData row) => new(row);

        public short Code => model.code;

        /// <summary>The codes of its cards, sounds and moving pictures.</summary>
        public List<short> LiveThemeCardList => Codes(model.liveThemeID);

        public List<short> LiveThemeSoundList => Codes(model.liveThemeSoundID);

        public List<short> LiveThemeLivePhotoList => Codes(model.liveThemeGifID);

        /// <summary>
        /// A kind without codes counts 0 of 0 and passes. With 2 of 2 cards, 0 of 0 sounds and 1 of
        /// 2 movies the answer is false.
        /// </summary>
        public bool IsAllHave => Owned.All(static it => it.Count == it.Of);

        /// <summary>A line for each kind of which the player has something already.</summary>
        public List<string> DuplicateText =>
        [
            .. Owned.Where(static it => it.Count > 0)
                .Select(static it => string.Format(CultureInfo.CurrentCulture, LocaleControl.GetString(it.Text), it.Count)),
        ];

        private (int Text, int Count, int Of)[] Owned =>
        [
            (181417031, LiveThemeCardList.Count(static it => LiveThemeControl.FindToThemeCardItem(it) is not null), LiveThemeCardList.Count),
            (181417032, LiveThemeSoundList.Count(LiveThemeControl.CheckLiveThemeSound), LiveThemeSoundList.Count),
            (181417033, LiveThemeLivePhotoList.Count(LiveThemeControl.CheckLiveThemeLivePhoto), LiveThemeLivePhotoList.Count),
        ];

        /// <summary>
        /// Empty text is no valid JSON, so it is caught before reading; a JSON null gives an empty
        /// list too.
        /// </summary>
        private static List<short> Codes(string list) => list.Length == 0 ? [] : Json.Read<List<short>>(list) ?? [];
    }
}
