/*
 * Runs the sound engine as a whole: choosing a device, starting, updating each frame, stopping and
 * shutting down, mostly by way of the mina_ functions. StartUp or one of the Init methods comes
 * first, then Update once a frame, and CleanUp at the end. The settings of the last start are
 * remembered so that InitMina can repeat it. Sounds played once are held in AutoDestroyList, which
 * Update sweeps for those that have ended. GenerationCurrent tells sounds of the present engine
 * from those left over from an earlier one.
 */
using System.Collections.Concurrent;

namespace Lumora;

public sealed partial class MiniAudioCS
{
    public delegate void LogFunction(string text);

    /// <summary>
    /// What is needed to release a sound without the object itself. Update empties the queue, so
    /// the release happens on the thread that calls Update, whichever thread filled it.
    /// </summary>
    private static readonly ConcurrentQueue<(PLAYTYPE, int Handle, int UniqueKey, int Generation)> Dropped = new();

    /// <summary>
    /// A deviceIdx of -1 means that no device was chosen, and makes InitMina use the plain
    /// mina_init.
    /// </summary>
    private static int deviceIdx = -1, bufferMax, playMax;
    private static float frameRate;

    /// <summary>Sounds of another generation belong to an engine that was shut down.</summary>
    public static int GenerationCurrent { get; private set; }

    public static LogFunction? Verbose { get; private set; }

    public static LogFunction? Warning { get; private set; }

    public static LogFunction? Error { get; private set; }

    /// <summary>Of all that sounds now, 0 to 1.</summary>
    public static float Loudness => mixer?.Loudness ?? 0;

    /// <summary>Sounds that close themselves when they end.</summary>
    public static FastArray<MiniAudioCS> AutoDestroyList { get; } = new(32);

    /// <summary>Collect failures in <see cref="ErrLogBuffer"/>.</summary>
    public static bool UseErrLogDataList { get; set; }

    public static List<ErrLogData> ErrLogBuffer { get; } = new(64);

    public static void StartUp(LogFunction logFunc, LogFunction logWarnFunc, LogFunction logErrFunc)
    {
        // Counted up before the engine starts, so that sounds from before this call are already of
        // an older generation.
        GenerationCurrent++;
        (Verbose, Warning, Error) = (logFunc, logWarnFunc, logErrFunc);
        try
        {
            // ChooseDevice gives 0 even for an empty list, so the index is never negative here and
            // InitMina will later take the advanced way.
            InitAdvanced(ChooseDevice(GetDeviceList(out _)), 512, 32, 0.04f);
            UpdateAsync(0.025f);
        }
        catch (Exception fault)
        {
            Error?.Invoke("MINA_ERROR(StartUp):" + fault.Message);
        }
    }

    /// <summary>The phones' quick outputs by name, else the first.</summary>
    internal static int ChooseDevice(List<string> names)
        => names.IndexOf("OpenSL") is >= 0 and int openSl ? openSl : Math.Max(names.IndexOf("Android Legacy"), 0);

    public static List<string> GetDeviceList(out int defaultIdx)
    {
        // The device data must be loaded before the default, the count and the names are read. A
        // missing name becomes an empty string rather than being left out, so that a position in
        // the list stays the index of the device.
        mina_device_info_load();
        defaultIdx = mina_device_get_default();
        return [.. Enumerable.Range(0, mina_device_get_count()).Select(index => mina_device_get_name(index) ?? "")];
    }

    public static void Init(int bufferMax, int playMax, float frameRate)
    {
        // Remembered before the attempt, so InitMina can repeat a start that failed.
        RememberSettings(-1, bufferMax, playMax, frameRate);
        int ret = mina_init(bufferMax, playMax, frameRate);
        if (ret != 0)
            Error?.Invoke($"MINA_ERROR(mina_init):{ret}, ALC_ERROR:{mina_device_get_alc_error()}, AL_ERROR:{mina_get_al_error()}");
    }

    public static void InitAdvanced(int deviceIdx, int bufferMax, int playMax, float frameRate)
    {
        RememberSettings(deviceIdx, bufferMax, playMax, frameRate);
        int ret = mina_init_advanced(deviceIdx, bufferMax, playMax, frameRate);
        if (ret != 0)
            Error?.Invoke($"MINA_ERROR(mina_init_advanced)_RET:{ret}");
    }

    private static void RememberSettings(int device, int buffers, int plays, float period)
        => (deviceIdx, bufferMax, playMax, frameRate) = (device, buffers, plays, period);

    /// <summary>Starts again with the settings of the last start.</summary>
    public static int InitMina() => deviceIdx == -1 ? mina_init(bufferMax, playMax, frameRate) : mina_init_advanced(deviceIdx, bufferMax, playMax, frameRate);

    public static void TerminateMina()
    {
        AutoDestroyList.Clear();
        mina_terminate();
    }

    public static bool IsActivate() => mina_is_activated();

    /// <summary>Once a frame.</summary>
    public static int Update(float deltaTime)
    {
        while (Dropped.TryDequeue(out (PLAYTYPE PlayType, int Handle, int UniqueKey, int Generation) it))
            Release(it.PlayType, it.Handle, it.UniqueKey, it.Generation);
        // With asynchronous updating on, the engine is not stepped here as well, and the result is
        // 0. The sweep of ended sounds below is still needed in both cases.
        int ret = mina_is_updating_async() ? 0 : mina_update(deltaTime);
        UpdateOneshotPlayings();
        return ret;
    }

    public static int UpdateAsync(float frameRate) => mina_update_async(frameRate);

    public static int UpdateAsyncStop() => mina_update_async_stop();

    public static void SetFrameRate(float frameRate) => mina_set_framerate(frameRate);

    public static void UpdateLock(bool lock_) => mina_update_lock(lock_);

    /// <summary>Ends every play and lets every decoded sound go; the engine stays on.</summary>
    public static bool Reset()
    {
        AutoDestroyList.Clear();
        return IsSuccess(mina_reset());
    }

    public static void Restore() => mina_restore();

    public static int StopAll()
    {
        StopOneshotPlayings();
        return mina_stop_all();
    }

    public static int StopPCMAll() => mina_stop_pcm_all();

    public static void PauseAll(bool pause) => mina_pause_all(pause);

    public static int CloseAll()
    {
        StopOneshotPlayings();
        // The sounds played once are closed while their generation is still current; only then
        // does the count make those that remain outdated.
        GenerationCurrent++;
        return mina_buffer_release_all();
    }

    public static void CleanUp()
    {
        CloseAll();
        try
        {
            UpdateAsyncStop();
            mina_terminate();
        }
        catch (Exception fault)
        {
            Error?.Invoke(fault.Message);
        }
        // Only now, since the handler above still reports through Error. With the settings cleared
        // as well, InitMina has nothing to repeat until another start has set them.
        Verbose = Warning = Error = null;
        RememberSettings(-1, 0, 0, 0);
        mina_device_info_close();
        SetFrameRate(0);
    }

    /// <summary>Plays a file once; it closes by itself.</summary>
    /// <returns>The id of the play, or -1.</returns>
    public static int OpenAndPlayOneshotStreaming(string uri, float vol, float pan, float secOffset)
    {
        if (OpenOneshot(uri, true) is not { } sound)
            return -1;
        if (sound.Play(vol, pan, secOffset, false) < 0)
        {
            // It would hold one of the few places for ever.
            sound.Close();
            return -1;
        }
        // From here the list owns the sound: the sweep closes it when it has ended, and the caller
        // need not.
        AutoDestroyList.Add(sound);
        // A stream is its own play, so its handle serves as the id.
        return sound.Handle;
    }

    /// <param name="file">A part of the path of what is played once.</param>
    public static bool IsHeard(string file)
    {
        // Compares case and all, with any part of the address. A sound that has ended still counts
        // until the next sweep removes it.
        foreach (MiniAudioCS sound in AutoDestroyList)
            if (sound.Uri?.Contains(file, StringComparison.Ordinal) == true)
                return true;
        return false;
    }

    /// <returns>How many there were.</returns>
    public static int StopOneshotPlayings()
    {
        int count = AutoDestroyList.Count;
        for (int i = count - 1; i >= 0; i--)
            AutoDestroyList[i].Close();
        AutoDestroyList.Clear();
        return count;
    }

    public static void UpdateOneshotPlayings()
    {
        // Runs backwards because removing an entry leaves the lower indexes as they were; going
        // forwards would skip the one that moves up. A state of -1 means that the play is gone.
        for (int i = AutoDestroyList.Count - 1; i >= 0; i--)
            if (GetState(AutoDestroyList[i].Handle) == -1)
            {
                AutoDestroyList[i].Close();
                AutoDestroyList.RemoveAt(i);
            }
    }
}
