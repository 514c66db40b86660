/*
 * Catalogues the event card offers by number, wrapping each row in an entry that looks its texts
 * up at every read but works out its image path only once.
 */
using System.Globalization;

namespace Lumora;

/// <summary>The cards that events let players choose.</summary>
public abstract class EventSelectCardControl : Catalogue<int, EventSelectCardData, EventSelectCardControl.Data>
{
    public sealed class Data(EventSelectCardData model) : IEntry<EventSelectCardData, Data>
    {
        public static Data Of(EventSelectCardData row) => new(row);

        public int Code => model.code;

        public string Name => LocaleControl.GetString(model.name);

        /// <summary>
        /// A row without a description gives an empty text and skips the lookup.
        /// </summary>
        public string Description => model.description is { } text ? LocaleControl.GetString(text) : "";

        /// <summary>
        /// Built at the first read and kept after that; the invariant culture keeps the number in
        /// the path the same on every device.
        /// </summary>
        public WWWFile.DownloadPath ProductImagePath => field ??=
            AssetPathControl.ToImagePath(model.productImage, AssetPathControl.PATH_FOLDER_IMAGE_SELECT_EVENTCARD, Code.ToString(CultureInfo.InvariantCulture));
    }

    /// <summary>Takes what the server offers; each list has one entry for each offer.</summary>
    public static void SetEventCardInfo(List<string[]> theme, List<int> grade, List<string[]> group, List<string[]> card, List<string[]> artist, int eventitemcode, bool grouplimited) { }

    public static void SetMessage(bool state, long messageID, bool islimited) { }
}
