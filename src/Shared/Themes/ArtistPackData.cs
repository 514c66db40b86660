namespace Lumora;

/// <summary>An artist's voice and signature, to be equipped. Voices are lists of addresses, written as JSON, and empty for none.</summary>
public sealed class ArtistPackData : IAsset
{
    /// <summary>How the lines of a moment take turns: always the first (0), one after the other (1) or by chance (2).</summary>
    public short playType;
    public int artist;
    public bool voiceUse, signatureUse;

    /// <summary>The addresses of the signatures on three buttons; empty for none.</summary>
    public string uiReadyBtn = "", uiStartBtn = "", uiMusicSelectBtn = "";

    /// <summary>Heard before the pack is bought.</summary>
    public string voicePreview = "";
    public string voiceReady = "", voiceStart = "", voiceIngame = "", voiceMiss = "", voiceUltrarave = "";
    public string voiceClear = "", voiceGameover = "", voiceExit = "", voiceUpgrade = "", voiceShop = "";
    public string voiceChallClear = "", voiceChallFailed = "", voiceChallGameover = "", voiceRetry = "", voiceChallRetry = "";
    public string voiceAttendance = "", voicePowerUp = "", voiceTierUp = "", voiceMissionClear = "", voiceMusicSelect = "";
}
