namespace Lumora;

/// <summary>Background music, and the switches for music and effects.</summary>
public static class BgmPlayer
{
    public static bool isEffectSound { get; set; } = true;

    public static bool isBluetoothSync { get; set; }

    public static void Create(string bgmFolder) { }

    public static void Destroy() { }

    public static void Update() { }

    public static void StopAll() { }

    public static void PauseAll() { }

    public static void ResumeAll(bool playRestart) { }

    public static void PlaySaveBgm(float volume) { }

    public static void SetVolume(float volume) { }
}
