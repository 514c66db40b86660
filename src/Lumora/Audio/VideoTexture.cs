namespace Vdt;

/// <summary>
/// Videos that are decoded into a texture of the caller's. No decoder stands behind it here, and every opening says
/// so; <see cref="MovieTexture"/> is what plays movies.
/// </summary>
public static partial class VideoTexture
{
    /// <summary>An open video.</summary>
    /// <param name="TimeLen">Length in seconds.</param>
    public sealed record Video(string Uri, double TimeLen, double Fps, uint Width, uint Height, Texture Texture);

    public static bool IsOpened => false;

    /// <param name="capacity">Most videos at once.</param>
    public static bool Open(int capacity) => false;

    public static void Close() { }

    /// <summary>Opens a video and hands it to the callback, null when that fails.</summary>
    public static void Create(string uri, bool autoStart, bool loop, double offset, bool keepTexture, Action<Video?> createCallback,
        Action<Video, int>? stateCallback = null, Texture? sharedTexture = null, Action<int>? customErrorHandler = null)
    {
        if (customErrorHandler is not null)
            customErrorHandler(VDT_ERR_SOURCE_NOT_OPEN);
        else
            DebugX.LogWarning($"vdt_source_open_from_uri({uri}, {uri.Length}, 0, 0) = {VDT_ERR_SOURCE_NOT_OPEN}");
        createCallback(null);
    }

    public static bool Update(float deltaTime) => true;

    public static void PauseAll(bool pause) { }

    public static void StopAll(bool dispose) { }
}
