namespace Lumora;

public static partial class TESSELTools
{
    private const string VolumeKey = "Sound";

    /// <summary>How loud the kit's sounds are, from 0 to 1; it stays from one start to the next.</summary>
    public static float soundVolume
    {
        get => Prefs.GetFloat(VolumeKey, 1);
        set
        {
            if (value != soundVolume)
                Prefs.SetFloat(VolumeKey, value);
        }
    }

    /// <summary>Plays one of the game's effects.</summary>
    public static void PlaySound(string clip, float volume = 1)
    {
        if (soundVolume * volume > 0.01f)
            SoundFx.Play(clip, soundVolume * volume);
    }
}
