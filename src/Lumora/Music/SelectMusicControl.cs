namespace Lumora;

/// <summary>The list of songs, with or without folders. It has none yet.</summary>
public static class SelectMusicControl
{
    public enum OPTION
    {
        Music,

        /// <summary>A folder for each group.</summary>
        Group,
    }

    /// <summary>Spares the player the reminder of what rehearsals don't bring for the rest of the day.</summary>
    public static void RehearsalCautionTodayCheckSave() => UserControl.SaveDayCheck("Close_AutoPopupRehearsal_Caution");
}
