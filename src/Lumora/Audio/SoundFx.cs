namespace Lumora;

/// <summary>Short effects by file name. Each is played once and closes itself.</summary>
public static class SoundFx
{
    public const float Volume = 0.7f;

    /// <summary>Address of the built-in effects, with a slash at its end; null while there is no sound.</summary>
    public static string? BaseFolder { get; private set; }

    public static void Create(string baseFolder)
    {
        BaseFolder = ToFolder(baseFolder);
        EffectCache.Fill(BaseFolder);
    }

    public static void Destroy()
    {
        BaseFolder = null;
        EffectCache.Clear();
    }

    public static void Play(string? name) => Play(name, Volume);

    public static void Play(string? name, float vol)
    {
        if (BgmPlayer.isEffectSound)
            Play(name, vol, 0f);
    }

    /// <summary>Plays whether or not effects are switched on.</summary>
    public static void Play(string? name, float vol, float offset)
    {
        if (BaseFolder is not null && !string.IsNullOrEmpty(name))
            MiniAudioCS.OpenAndPlayOneshotStreaming(BaseFolder + name, vol, 0.5f, offset);
    }

    /// <summary>The tick by which the delay of wireless earphones is measured.</summary>
    public static void playBluetoothSync(string name, float vol)
    {
        if (BgmPlayer.isBluetoothSync)
            Play(name, vol, 0f);
    }

    /// <param name="path">The whole address.</param>
    /// <returns>The id of the play, or -1.</returns>
    public static int PlayVoice(string path, float vol = 1f, float offset = 0f) => MiniAudioCS.OpenAndPlayOneshotStreaming(path, vol, 0.5f, offset);

    public static void StopAll() => MiniAudioCS.StopOneshotPlayings();

    /// <summary>Opens an effect without playing it; the caller closes it.</summary>
    public static MiniAudioCS? Optimize(string name, bool streaming) => MiniAudioCS.OpenOneshot(BaseFolder + name, streaming);

    internal static string ToFolder(string address)
    {
        address = address.Replace('\\', '/');
        return address.EndsWith('/') ? address : address + "/";
    }
}
