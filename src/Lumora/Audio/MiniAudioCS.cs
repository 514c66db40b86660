namespace Lumora;

/// <summary>A sound file and its plays.</summary>
public sealed class MiniAudioCS
{
    public const int MINA_STATE_PLAYING = 101;
    public const int MINA_STATE_PAUSED = 102;
    public const int MINA_STATE_STOPPED = 103;
    public const int MINA_STATE_STREAMING_BUFFER_EMPTY = 104;
    public const int MINA_STATE_STREAMING_PREPARE = 105;

    /// <summary>Length in seconds.</summary>
    public float SetTimeTotal => 0f;

    /// <summary>Null when the file cannot be opened.</summary>
    public static MiniAudioCS? OpenOneshot(string uri, bool streaming) => null;

    /// <summary>Starts a play and gives its id, -1 when it could not.</summary>
    public int Play(float vol, float pan, float secOffset, bool looping) => -1;

    public bool Close() => true;

    public static void StartUp(Action<string> logFunc, Action<string> logWarnFunc, Action<string> logErrFunc) { }

    public static void Update(float deltaTime) { }

    public static bool IsActivate() => false;

    public static void TerminateMina() { }

    public static void InitMina() { }

    public static void StopAll() { }

    public static void CleanUp() { }

    public static bool Pause(int playId) => false;

    public static bool Resume(int playId) => false;

    public static bool Stop(int playId) => false;

    public static int GetState(int playId) => -1;

    public static float GetSecTime(int playId) => 0f;

    public static bool SetSecTime(int playId, float secOffset) => false;
}
