namespace Lumora;

/// <summary>The presents for the time played on the screen. There are none yet.</summary>
public static class PlaytimeAttendanceAssist
{
    public static void Open(Action? callback) => callback?.Invoke();
}
