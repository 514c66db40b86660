namespace com.vexmoor.project.app.util;

/// <summary>Keeps the screen awake during play and hands it back to the system a while after a scene asked for it.</summary>
public static class SleepTimeoutWrapper
{
    private const float DelaySeconds = 15f;

    /// <summary>The countdown back to the system's setting runs.</summary>
    public static bool IsTest { get => field && ScreenInfo.StaysAwake; private set; }

    /// <summary>Game time at which the countdown began.</summary>
    public static float TestSec { get; private set; }

    public static void SetNeverSleep()
    {
        ScreenInfo.StaysAwake = true;
        IsTest = false;
    }

    public static void SetSystemSetting()
    {
        if (!ScreenInfo.StaysAwake || IsTest)
            return;
        IsTest = true;
        TestSec = (float)Clock.GameTime;
    }

    public static void Close()
    {
        IsTest = ScreenInfo.StaysAwake = false;
        TestSec = 0;
    }

    /// <summary>Called once a frame by the scenes that asked.</summary>
    public static void UpdateSystemSetting()
    {
        if (!IsTest || (float)Clock.GameTime - TestSec <= DelaySeconds)
            return;
        IsTest = false;
        ScreenInfo.StaysAwake = false;
    }
}
