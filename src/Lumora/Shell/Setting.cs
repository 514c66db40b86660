namespace Lumora;

/// <summary>The player's options for this device.</summary>
public static class Setting
{
    /// <summary>Steps by which notes are drawn later.</summary>
    public static int NoteSync { get; set; }

    /// <summary>Seconds by which fingers come later than notes.</summary>
    public static float Calibration { get; set; }
}
