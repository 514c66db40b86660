namespace Lumora;

/// <summary>The packs of artists' voices and signatures. No pack is on yet.</summary>
public abstract class ArtistPackDataControl : Catalogue<short, ArtistPackData, ArtistPackDataControl.Data>
{
    /// <summary>Packs are in use at all.</summary>
    public static bool IsOnArtistPack { get; set; }

    public sealed class Data(ArtistPackData model) : IEntry<ArtistPackData, Data>
    {
        public static Data Of(ArtistPackData row) => new(row);

        public short Code => model.code;

        public bool VoiceUse => false;

        public bool SignatureUse => false;

        /// <summary>Signatures and voices, as far as the pack has them.</summary>
        public List<WWWFile.DownloadPath> Files => [];

        public bool IsInstalledAll => Files.TrueForAll(static file => WWWFile.DownloadPathExists(file));

        public bool Purchased => false;

        /// <summary>The voice files of one situation.</summary>
        public List<WWWFile.DownloadPath> GetVoiceList(int voiceType) => [];

        /// <summary>Index of the file whose turn it is.</summary>
        public int GetCurrentPlayVoiceResourceCode(int voiceType) => 0;
    }

    /// <summary>The signature that an artist leaves on a button, for those who have put a pack on; null for none.</summary>
    /// <param name="button">0 for the way to the songs, 1 for the start of one.</param>
    public static WWWFile.DownloadPath? SignatureOn(int button) =>
        IsOnArtistPack && Setting.ArtistLettering == 0 && Find(UserControl.ArtistPackCode) is { SignatureUse: true, Purchased: true } pack ? pack.Files.ElementAtOrDefault(button) : null;

    /// <summary>Fetches which packs the player has. One that is equipped and lacks files on this machine is taken off.</summary>
    public static void GetMyArtistPack(Action<int>? callback) => callback?.Invoke(GameControl.Succeeded);

    /// <summary>The player has got a pack.</summary>
    public static void ChangePurchased(short code, bool state) { }

    /// <summary>Puts a pack on or takes it off.</summary>
    public static void EquipArtistPack(short code, bool isEquip, bool skipToast, Action<bool>? callback) => callback?.Invoke(false);
}
