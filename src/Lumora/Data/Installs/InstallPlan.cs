namespace Lumora;

/// <summary>What a feature needs on this machine, and how the player hears of it.</summary>
/// <param name="Files">All files, also those that are here already.</param>
/// <param name="Ask">Opens the question whether to download them; gets their size in bytes.</param>
internal sealed record InstallPlan(List<WWWFile.DownloadPath> Files, Func<long, PopupAnswer> Ask)
{
    private const int Texts = 54;

    /// <summary>What the files are kept as.</summary>
    public WWWFile.TYPE Type { get; init; } = WWWFile.TYPE.Bytes;

    /// <summary>Text codes of the popup with the bar: its title while files come and when they are here, and its buttons.</summary>
    public (int Running, int Done, int Ok, int Cancel) Words { get; init; } = (120702001, 120802001, 120804001, 120704001);

    public TipView.OnMessageCallback Tip { get; init; } = ViewControl.GetLoadingTip;

    /// <summary>Nobody is asked about pictures whose size is not worth telling: they are fetched when they are shown.</summary>
    public static bool ComeByThemselves(IEnumerable<WWWFile.DownloadPath> pictures) => URLsControl.GetFileSize(pictures) == 0;

    /// <summary>Gives a question the words that most downloads have.</summary>
    public static T Fill<T>(T p) where T : Popup.Params
    {
        if (LocalePopupControl.Find(Texts) is { } words)
            (p.icon, p.title, p.btnCancelText, p.btnOkText) = (words.Icon, words.Title, words.GetButton(0), words.GetButton(1));
        return p;
    }

    public static string TellSize(long bytes) => AssetControl.TellSize(LocaleControl.GetString(Texts, LocaleType.Message, 0), bytes);
}
