/*
 * Serves help entries by code, each a title and pages of text with up to two pictures. HelpPopup
 * reads them page by page, and PopupHelpAssist opens only entries with at least one page.
 */
namespace Lumora;

/// <summary>The help that popups and scenes open in pages.</summary>
public abstract class PopupHelpControl : Catalogue<short, PopupHelpData, PopupHelpControl.Data>
{
    public sealed class Data(PopupHelpData model) : IEntry<PopupHelpData, Data>
    {
        public static Data Of(PopupHelpData row) => new(row);

        public string Title => LocaleControl.GetString(model.titleLocale);

        /// <summary>
        /// Descriptions alone set the page count. Picture arrays may be shorter: GetImages reads a
        /// default code past their end and drops paths that come back null.
        /// </summary>
        public int MaxCount => model.description.Length;

        public string GetDescription(int page) => LocaleControl.GetString(model.description[page]);

        /// <summary>None, one, or two side by side.</summary>
        public List<WWWFile.DownloadPath> GetImages(int page)
            => [.. new[] { model.Image1, model.Image2 }.Select(codes => ExtraResourceControl.FindPath(codes.ElementAtOrDefault(page)))
                .OfType<WWWFile.DownloadPath>()];
    }
}
