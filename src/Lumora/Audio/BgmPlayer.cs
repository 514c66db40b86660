namespace Lumora;

/// <summary>Background music, and the switches for music and effects.</summary>
public static class BgmPlayer
{
    public static bool isEffectSound { get; set; } = true;
}
