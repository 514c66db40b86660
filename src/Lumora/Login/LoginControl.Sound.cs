namespace Lumora;

// Music and effects, on or off.
public static partial class LoginControl
{
    private const string BgmKey = "dftkmvoiusso", EffectKey = "zswwlkmjvhdf";

    public static bool IsPlayBgmSound
    {
        get => Prefs.GetInt(BgmKey, 1) == 1;
        set => Prefs.SetInt(BgmKey, value ? 1 : 0);
    }

    public static bool IsPlayEffectSound
    {
        get => Prefs.GetInt(EffectKey, 1) == 1;
        set => Prefs.SetInt(EffectKey, value ? 1 : 0);
    }

    /// <summary>Lets the player hear what was chosen.</summary>
    public static void SetBgmSound() => BgmPlayer.isBgmSound = IsPlayBgmSound;

    public static void SetEffectSound() => BgmPlayer.isEffectSound = IsPlayEffectSound;
}
