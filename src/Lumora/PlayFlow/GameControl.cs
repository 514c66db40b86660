namespace Lumora;

/// <summary>What is being played, and with which options.</summary>
public static class GameControl
{
    /// <summary>The two switches of the April-fool play: lanes mirrored, notes faster.</summary>
    public static bool IsAprilHardOn { get; set; }

    public static bool IsFoolHardOn { get; set; }

    public static bool IsLumoraLeague => false;

    /// <summary>The play is a rehearsal: life cannot end it.</summary>
    public static bool RehearsalModeState => false;

    public static RehearsalHUD SelectedRehearsalHUD { get; set; }

    /// <summary>Part of the song reached when a rehearsal ran out of life.</summary>
    public static float RehearsalProgress { get; set; } = 1f;

    public static bool IsBluetooth { get; set; }

    /// <summary>Seconds by which earphones play late.</summary>
    public static float BluetoothEarphonesDelayTime { get; set; }
}
