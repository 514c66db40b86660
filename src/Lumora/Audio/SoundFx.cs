namespace Lumora;

/// <summary>Short effects.</summary>
public static class SoundFx
{
    public static void Create(string baseFolder) { }

    public static void Destroy() { }

    public static void Play(string? name) { }
}
