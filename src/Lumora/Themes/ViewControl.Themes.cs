/*
 * Turns a card of a live theme into the Params of its small or large view. Whether the player has
 * the card decides the pictures: its own ones with signature and frame, or the empty ones without
 * either.
 */
namespace com.vexmoor.project.app.control;

// What the views of live themes show.
public static partial class ViewControl
{
    /// <summary>Without the card, the place of its artist.</summary>
    public static LiveThemeCardSmallView.Params GetSmallLiveThemeViewData(LiveThemeControl.ThemeCardItem? item) =>
        item?.LiveThemeCard is not { } card ? new() : new()
    {
        photoPath = item.IsHave ? card.LiveThemeImageSmall : card.EmptyImageSmall,
        signaturePath = item.IsHave ? card.LiveThemeSignSmallImage : null,
        isFrame = item.IsHave,
        isNew = item.IsNew,
    };

    /// <summary>
    /// Unlike in the small view, the item must not be null here.
    /// </summary>
    public static LiveThemeCardLargeView.Params GetLargeLiveThemeViewData(LiveThemeControl.ThemeCardItem item) => item.IsHave
        ? LargeCard(item.LiveThemeCard)
        : new() { photoPath = item.LiveThemeCard.EmptyImageLarge, previewPath = item.LiveThemeCard.EmptyImageSmall };

    /// <summary>
    /// The figure is cut out only for a theme with a background video; the movie path becomes an
    /// empty string when StageOf finds no file.
    /// </summary>
    private static LiveThemeCardLargeView.Params LargeCard(LiveThemeCardDataControl.Data card) => new()
    {
        photoPath = card.LiveThemeImageLarge,
        previewPath = card.LiveThemeImageSmall,
        signaturePath = card.LiveThemeSignLargeImage,
        isFrame = true,
        figurePath = card.LiveTheme is { IsLiveThemeBackgroundVideo: true } ? card.RemoveBGImageLarge : null,
        backgroundViedeoPath = LiveThemeMedia.StageOf(card) ?? "",
    };
}
