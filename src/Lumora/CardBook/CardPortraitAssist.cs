namespace Lumora;

/// <summary>Shows a card as large as the screen allows; the player's own ones show their picture without the frame, where they have one.</summary>
public static class CardPortraitAssist
{
    private const int VideoWithoutPreview = 2066, PreviewWithoutVideo = 2065;

    /// <param name="data">The card.</param>
    /// <param name="cardParams">How it looks.</param>
    /// <param name="callback">Told once, when it has gone.</param>
    /// <param name="isMe">The player has it.</param>
    public static void Open(CardControl.Data data, CardLargeView.Params cardParams, Action? callback, bool isMe)
    {
        if (isMe)
            InstallZoomUpCardAssist.Open(data, isHere =>
            {
                if (isHere)
                    Show(data, cardParams, callback, isMe);
                else
                    callback?.Invoke();
            });
        else
            Show(data, cardParams, callback, isMe);
    }

    private static void Show(CardControl.Data data, CardLargeView.Params cardParams, Action? callback, bool isMe)
    {
        if (data.ZoomUpVideoOn != data.ZoomUpVideoPreviewOn)
            ViewControl.OpenLocalePopup(data.ZoomUpVideoOn ? VideoWithoutPreview : PreviewWithoutVideo, _ => callback?.Invoke());
        else
            ViewControl.OpenPopup("Custom/Popup_Card_PortraitView", new CardPortraitPopup.Params
            {
                cardLargeParam = cardParams,
                secondImgPath = !isMe ? null : data.ZoomUpImageOn ? data.ZoomUpCardImagePath : data.ZoomUpCardVideoPreviewPath,
            }, (_, _) => callback?.Invoke());
    }
}
