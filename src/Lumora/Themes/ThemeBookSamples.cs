/*
 * Fills scenes and popups of live themes with sample data, each method bound by its attribute to
 * one layout path. Book fills the scene it is handed, while the others return the Params for their
 * popup. Deck and NewCard open sample cards before they read InventoryControl.
 */
using System.Globalization;

namespace Lumora;

internal static class ThemeBookSamples
{
    [Sample("Scenes/LiveThemeBookScene")]
    private static void Book(SceneObject shown)
    {
        SampleThemes.Open();
        shown.Get<LiveThemeBookView>()!.Show(LiveThemeControl.AllLiveThemeList);
    }

    [Sample("Custom/Popup_LiveTheme_PreviewMyCards")]
    private static Popup.Params Deck()
    {
        SampleCards.Open(60);
        return new LiveThemePreviewCardPopup.Params { deck = InventoryControl.FindToGroupItem(SampleCards.Group)! };
    }

    [Sample("Custom/Popup_LiveTheme_Owned")]
    private static Popup.Params Owned() => new() { message = string.Format(CultureInfo.CurrentCulture, LocaleControl.GetString(181417031), 2) };

    [Sample("Custom/Popup_LiveThemeCard_Get")]
    private static Popup.Params NewCard()
    {
        SampleCards.Open(10);
        // First throws on an empty CardMap, so this has to come after the sample cards are opened.
        CardControl.Data card = InventoryControl.CardMap.Values.First().Card!;
        return new LiveThemeCardGetPopup.Params
        {
            icon = LocaleControl.GetString(RewardRoad.Present),
            title = LocaleControl.GetString(RewardRoad.Present + 1000),
            btnOkText = LocaleControl.GetString(RewardRoad.Present + 3000),
            whose = card.Artist!.Name,
            cardParam = new() { photoPath = card.LargeImagePath, isFrame = true },
        };
    }
}
