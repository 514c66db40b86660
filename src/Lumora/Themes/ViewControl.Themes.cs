using Lumora;

namespace com.vexmoor.project.app.control;

// What the views of live themes show.
public static partial class ViewControl
{
    /// <summary>Without the card, the place of its artist.</summary>
    public static LiveThemeCardSmallView.Params GetSmallLiveThemeViewData(LiveThemeControl.ThemeCardItem? item) => item?.LiveThemeCard is not { } card ? new() : new()
    {
        photoPath = item.IsHave ? card.LiveThemeImageSmall : card.EmptyImageSmall,
        signaturePath = item.IsHave ? card.LiveThemeSignSmallImage : null,
        isFrame = item.IsHave,
        isNew = item.IsNew,
    };

    public static LiveThemeCardLargeView.Params GetLargeLiveThemeViewData(LiveThemeControl.ThemeCardItem item) => item.LiveThemeCard is var card && !item.IsHave ? new() { photoPath = card.EmptyImageLarge, previewPath = card.EmptyImageSmall } : new()
    {
        photoPath = card.LiveThemeImageLarge,
        previewPath = card.LiveThemeImageSmall,
        signaturePath = card.LiveThemeSignLargeImage,
        isFrame = true,
        figurePath = card.LiveTheme is { IsLiveThemeBackgroundVideo: true } ? card.RemoveBGImageLarge : null,
        backgroundViedeoPath = WWWFile.DownloadPath.GetFileInstalledUri(card.LiveTheme?.VideoDownloadPath, isRootSlash: true) is { } movie ? MakeFileUri.ToPath(movie) : "",
    };
}
