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
}
