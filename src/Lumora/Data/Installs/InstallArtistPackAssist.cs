namespace Lumora;

/// <summary>Sees to it that an artist pack can be equipped.</summary>
public static class InstallArtistPackAssist
{
    /// <param name="code">The pack; one that nobody knows needs nothing.</param>
    /// <param name="callback">Hears whether its signatures and voices are here.</param>
    public static Flow<bool> Open(short code, Action<bool>? callback = null) =>
        InstallFlow.Open(() => ArtistPackDataControl.Find(code) is { IsInstalledAll: false } pack ? Plan(pack) : null, callback);

    private static InstallPlan Plan(ArtistPackDataControl.Data pack)
    {
        ArtistStoreDataControl.Data? product = ArtistStoreDataControl.ArtistCodeFindData(pack.Code);
        return new(pack.Files, size => ViewControl.Ask("Custom/Popup_Download_Confirm", InstallPlan.Fill(new DownloadConfirmPopup.Params
        {
            type = DownloadConfirmPopup.TYPE.ArtistPack,
            downloadSize = InstallPlan.TellSize(size),
            artistPackIconPath = product?.DescriptionImagePath,
            artistPackName = product?.Name ?? "",
            isOnVoice = pack.VoiceUse,
            isOnSign = pack.SignatureUse,
        })));
    }
}
