namespace Lumora;

/// <summary>How songs are kept and installed in this build.</summary>
public static class LocalConfig
{
    /// <summary>Songs are not kept: every scene switch empties their folder.</summary>
    public static readonly bool ENABLE_STREAMING_MODE = false;

    /// <summary>The player is told the size before a song is installed.</summary>
    public static readonly bool ENABLE_LOADING_MUSIC_POPUP = true;

    public static readonly bool CHECK_CARRIER_NETWORK_ON_LOADING_MUSIC = true;
}
