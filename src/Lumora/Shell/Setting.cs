namespace Lumora;

/// <summary>The options of this machine, whoever plays on it. Each is one preference.</summary>
public static class Setting
{
    /// <summary>The range of <see cref="Calibration"/>, in seconds.</summary>
    public const float CALI_MIN = -0.2f, CALI_MAX = 0.2f;

    private const int MostNoteSync = 4;

    /// <summary>Steps of 0.04 seconds by which notes come earlier or later.</summary>
    public static int NoteSync
    {
        get => Math.Clamp(Prefs.GetInt("setting_sync"), 0, MostNoteSync);
        set => Prefs.SetInt("setting_sync", value);
    }

    /// <summary>Seconds between the touch and its arrival.</summary>
    public static float Calibration
    {
        get => Prefs.GetFloat("setting_cali");
        set => Prefs.SetFloat("setting_cali", value);
    }

    /// <summary>-1 high, 0 low.</summary>
    public static int Quality
    {
        get => Prefs.GetInt("setting_quality", -1);
        set => Prefs.SetInt("setting_quality", value);
    }

    public static bool IsLowQuality => Quality == 0;

    public static bool LocalNotice
    {
        get => !bool.TryParse(Prefs.GetText("LOCALNOTICE_SWITCH", "True"), out bool isOn) || isOn;
        set => Prefs.SetText("LOCALNOTICE_SWITCH", value.ToString());
    }

    /// <summary>Decks stand by name, not by debut.</summary>
    public static bool InventorySort
    {
        get => Prefs.GetInt("INVENTORY_SORT") == 0;
        set => Prefs.SetInt("INVENTORY_SORT", value ? 0 : 1);
    }

    /// <summary>0: the artists speak.</summary>
    public static int ArtistVoice
    {
        get => Prefs.GetInt("ARTIST_VOICE");
        set => Prefs.SetInt("ARTIST_VOICE", value);
    }

    /// <summary>0: the buttons wear the lettering of the artist pack.</summary>
    public static int ArtistLettering
    {
        get => Prefs.GetInt("ARTIST_LETTERING");
        set => Prefs.SetInt("ARTIST_LETTERING", value);
    }
}
