namespace Lumora;

/// <summary>The packs of artists' voices and signatures. No pack is on yet.</summary>
public static class ArtistPackDataControl
{
    public static bool IsOpened => false;

    /// <summary>Packs are in use at all.</summary>
    public static bool IsOnArtistPack { get; set; }

    public static Data? Find(short code) => null;

    public sealed class Data
    {
        public bool VoiceUse => false;

        public bool Purchased => false;

        /// <summary>The voice files of one situation.</summary>
        public List<WWWFile.DownloadPath> GetVoiceList(int voiceType) => [];

        /// <summary>Index of the file whose turn it is.</summary>
        public int GetCurrentPlayVoiceResourceCode(int voiceType) => 0;
    }
}
