namespace Lumora;

/// <summary>Sees to it that a card can be shown over the whole screen.</summary>
public static class InstallZoomUpCardAssist
{
    private const int Title = 21004003, Download = 21004004, Cancel = 21004005, Message = 21004006;
    private const int Done = 40103600, Running = 40103601, Close = 40103602;

    /// <summary>So many of the tips suit it.</summary>
    private const int LoadingTipCount = 8;

    /// <param name="data">The card.</param>
    /// <param name="callback">Hears whether its picture or its movie is here.</param>
    public static Flow<bool> Open(CardControl.Data data, Action<bool>? callback = null) =>
        InstallFlow.Open(() => data.ZoomUpDataIsInstalled ? null : Plan(data), callback);

    private static InstallPlan? Plan(CardControl.Data data)
    {
        List<WWWFile.DownloadPath> files = data.ZoomUpVideoOn ? [data.ZoomUpCardVideoPath!, data.ZoomUpCardVideoPreviewPath!] : [data.ZoomUpCardImagePath!];
        return data.ZoomUpCardVideoPath is not { IsBuiltIn: false } && InstallPlan.ComeByThemselves(files)
            ? null : new(files, static size => ViewControl.Ask("System/Popup_Notice_2Btn", new()
        {
            icon = "",
            title = LocaleControl.GetString(Title),
            message = AssetControl.TellSize(LocaleControl.GetString(Message), size),
            btnOkText = LocaleControl.GetString(Download),
            btnCancelText = LocaleControl.GetString(Cancel),
        }))
        {
            Words = (Running, Done, Close, Close),
            Tip = static () => ViewControl.GetLoadingTip(LoadingTipCount),
        };
    }
}
