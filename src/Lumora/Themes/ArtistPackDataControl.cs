using System.Globalization;

namespace Lumora;

/// <summary>The packs with which an artist speaks to the player and signs buttons. One is worn at a time.</summary>
public abstract partial class ArtistPackDataControl : Catalogue<short, ArtistPackData, ArtistPackDataControl.Data>
{
    private const int TakenOff = 63230001, PutOn = 63230002;

    /// <summary>The screens whose buttons are signed.</summary>
    private static readonly string[] SignedScreens = ["lobby", "selectmusic", "result"];

    /// <summary>Packs are in use at all.</summary>
    public static bool IsOnArtistPack { get; set; }

    public static Data? CurrentUsingArtistPack => UserControl.IsOpened ? Find(UserControl.ArtistPackCode) : null;

    /// <summary>The signature that an artist leaves on a button, for those who have put a pack on; null for none.</summary>
    /// <param name="button">0 for the way to the songs, 1 for the start of one, 2 for the way back from its result.</param>
    public static WWWFile.DownloadPath? SignatureOn(int button) => IsOnArtistPack && Setting.ArtistLettering == 0
        && CurrentUsingArtistPack is { SignatureUse: true, Purchased: true } pack ? pack.ArtistSignaturePathList[button] : null;

    /// <summary>Each screen signs its button anew, or no more.</summary>
    public static void TellSignatures()
    {
        foreach (string screen in SignedScreens)
            BroadcastTunnel<string, object[]>.Notify($"com.vexmoor.autograph.{screen}.refresh", null);
    }

    /// <summary>Fetches which packs the player has. One that is worn and lacks files on this machine is taken off.</summary>
    public static void GetMyArtistPack(Action<int>? callback)
    {
        if (!IsOnArtistPack)
        {
            callback?.Invoke(GameControl.Succeeded);
            return;
        }
        Store.getMyArtistPack((answer, packs) =>
        {
            foreach (ArtistPackContext pack in packs ?? [])
                ChangePurchased(pack.artistPackCode, true);
            if (answer.isSucceed && CurrentUsingArtistPack is { IsInstalledAll: false } worn)
                EquipArtistPack(worn.Code, isEquip: false, skipToast: true, _ => callback?.Invoke(answer.code));
            else
                callback?.Invoke(answer.code);
        });
    }

    /// <summary>The player has got a pack.</summary>
    public static void ChangePurchased(short code, bool state) => Find(code)?.Purchased = state;

    /// <summary>Puts a pack on or takes it off. Every screen shows and says it at once.</summary>
    /// <returns>Done with the answer: a notice may follow it, before the callback.</returns>
    public static NetworkHandler EquipArtistPack(short code, bool isEquip, bool skipToast, Action<bool>? callback) => Store.equipArtistPack(answer =>
    {
        if (answer.code == ResponseCode.ARTIST_PACK_NOT_EXIST)
        {
            ViewControl.OpenLocalePopup(PopupCodes.ARTIST_PACK_MISSING, _ => callback?.Invoke(false));
            return;
        }
        if (answer.isSucceed)
        {
            UserControl.ArtistPackCode = isEquip ? code : (short)-1;
            TellSignatures();
        }
        callback?.Invoke(answer.isSucceed);
        if (skipToast)
            return;
        if (!answer.isSucceed)
            Toast.Show(LocaleCodes.NOT_CHANGED);
        else if (ArtistStoreDataControl.ArtistCodeFindData(code) is { } offer)
            Toast.Show(string.Format(CultureInfo.CurrentCulture, LocaleControl.GetString(isEquip ? PutOn : TakenOff), offer.Name));
    }, code, isEquip);
}
