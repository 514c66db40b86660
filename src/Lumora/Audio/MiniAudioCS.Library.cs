/*
 * Keeps the library's shared state (one mixer, one output, the decoded buffers by id and an
 * optional update thread) and turns results and exceptions into MINA codes. mina_init_advanced has
 * to come first, as loads and updates answer with an error code until the mixer exists. Whole
 * sounds are loaded through AddBuffer and streams through Open, and both leave the exceptions to
 * Try. From then on either the caller runs mina_update, or mina_update_async starts RunUpdates,
 * which calls the same method. mina_terminate undoes all this, after which mina_init may be called
 * again.
 */
using System.Collections.Concurrent;

namespace Lumora;

/// <summary>
/// The library behind the sounds, by the names that the game calls it. Answers of 0 or more are a success or an id,
/// negative ones a MINA code. Ids of buffers and plays are never given out again, so each is its own unique key.
/// </summary>
public sealed partial class MiniAudioCS
{
    private static readonly ConcurrentDictionary<int, SoundData> Buffers = new();
    private static readonly ConcurrentDictionary<int, string> Tags = new();

    private static Mixer? mixer;
    private static SoundOutput? output;
    private static string[] deviceNames = [];
    /// <summary>
    /// lastBuffer is counted up and not set back by mina_reset or mina_terminate, so an id kept
    /// from before either of them cannot match a newer buffer.
    /// </summary>
    private static int lastBuffer, mostBuffers, selectedDevice;

    private static Thread? updates;
    private static volatile bool isUpdating, isUpdateLocked;
    /// <summary>
    /// The wish for a thread, while isUpdating tells whether one is meant to run now.
    /// mina_terminate leaves it set, and so the next start brings the thread back.
    /// </summary>
    private static bool hasOwnThread;
    /// <summary>
    /// In seconds, although the parameters that set it are called frameRate: 0.02 stands for up to
    /// 20 ms between two updates.
    /// </summary>
    private static float updatePeriod;

    public static bool mina_is_activated() => mixer is not null;

    public static int mina_init(int bufferMax, int playMax, float frameRate) => mina_init_advanced(0, bufferMax, playMax, frameRate);

    public static int mina_init_advanced(int deviceIdx, int bufferMax, int playMax, float frameRate)
    {
        // A second start changes nothing; other limits or another device need mina_terminate
        // first.
        if (mixer is not null)
            return MINA_ERR_INIT_ALREADY;
        mostBuffers = bufferMax;
        selectedDevice = deviceIdx;
        mixer = new Mixer(playMax);
        output = new SoundOutput(mixer, deviceIdx);
        // A thread that comes back keeps the period it was given earlier, and frameRate is then
        // ignored.
        if (hasOwnThread)
            StartUpdates();
        else
            updatePeriod = frameRate;
        return MINA_OK;
    }

    /// <summary>Ends everything. An update thread that was asked for comes back with the next start.</summary>
    public static void mina_terminate()
    {
        // The thread must have ended before the mixer becomes null, because RunUpdates reads the
        // field without a check at each wait. The output is disposed of before the mixer it was
        // built on is let go.
        StopUpdates();
        mina_reset();
        mixer?.Feed();
        output?.Dispose();
        output = null;
        mixer = null;
        mostBuffers = selectedDevice = 0;
    }

    public static int mina_reset()
    {
        if (mixer is null)
            return MINA_ERR_INIT_EMPTY;
        mixer.StopAll();
        Buffers.Clear();
        Tags.Clear();
        return MINA_OK;
    }

    /// <summary>The output finds a lost device again by itself.</summary>
    public static int mina_restore() => mixer is null ? MINA_ERR_INIT_EMPTY : MINA_OK;

    public static int mina_get_al_error() => 0;

    public static ulong mina_time_ms() => (ulong)Clock.MonotonicMs;

    public static void mina_sleep(int ms) => Thread.Sleep(ms);

    public static void mina_set_framerate(float frameRate) => updatePeriod = frameRate;

    public static float mina_get_async_framerate() => updatePeriod;

    /// <summary>Decodes ahead and looks after the device; call it every frame while no thread does.</summary>
    public static int mina_update(float deltaTime)
    {
        if (mixer is null)
            return MINA_ERR_INIT_EMPTY;
        mixer.Feed();
        output!.Update(deltaTime);
        return MINA_OK;
    }

    /// <summary>Updates from now on by a thread of its own. Where tests step the time, the caller goes on updating.</summary>
    public static int mina_update_async(float frameRate)
    {
        if (mixer is null)
            return MINA_ERR_INIT_EMPTY;
        updatePeriod = frameRate;
        // With stepped time no thread is started and the answer is still MINA_OK, so the caller
        // must not take that as a sign to stop calling mina_update. If a thread already runs, the
        // call changes just its period.
        hasOwnThread = !SoundOutput.IsStepped;
        if (hasOwnThread && updates is null)
            StartUpdates();
        return MINA_OK;
    }

    public static int mina_update_async_stop()
    {
        hasOwnThread = false;
        StopUpdates();
        return MINA_OK;
    }

    /// <summary>
    /// The thread lives on while locked and looks at the flag again after each wait. An update that
    /// is already under way is not waited for.
    /// </summary>
    public static void mina_update_lock(bool lock_) => isUpdateLocked = lock_;

    public static bool mina_is_updating() => mixer is not null;

    public static bool mina_is_updating_async() => isUpdating;

    public static int mina_update_async_start_waiting() => isUpdating ? MINA_OK : MINA_ERR_INIT_EMPTY;

    private static void StartUpdates()
    {
        // Set before the thread starts, as RunUpdates would otherwise find false and end at once.
        isUpdating = true;
        updates = new Thread(RunUpdates) { Name = "sound", IsBackground = true, Priority = ThreadPriority.AboveNormal };
        updates.Start();
    }

    private static void StopUpdates()
    {
        // The order matters: the flag falls first, then Hungry wakes the thread from its wait so
        // that it sees the flag, and Join returns when the loop has ended. Without the wake-up,
        // Join could last a whole updatePeriod.
        isUpdating = false;
        mixer?.Hungry.Set();
        updates?.Join();
        updates = null;
    }

    private static void RunUpdates()
    {
        while (isUpdating)
        {
            // A fault in one update is logged and the loop goes on; uncaught, it would end the
            // process.
            try
            {
                if (!isUpdateLocked)
                    mina_update(0);
            }
            catch (Exception fault)
            {
                Log.Error("The sound thread", fault);
            }
            // Sleeps until the mixer asks for data or the period is over, whichever comes first,
            // so updatePeriod is the longest pause and not a fixed beat.
            mixer!.Hungry.WaitOne(TimeSpan.FromSeconds(updatePeriod));
        }
    }

    public static void mina_device_info_load() => deviceNames = SoundOutput.DeviceNames();

    public static void mina_device_info_close() => deviceNames = [];

    public static int mina_device_get_count() => deviceNames.Length;

    public static int mina_device_get_default() => 0;

    /// <summary>
    /// Looks in the list from the last mina_device_info_load; before that, after a close or for an
    /// index out of range the name is null.
    /// </summary>
    public static string? mina_device_get_name(int deviceIdx) => deviceNames.ElementAtOrDefault(deviceIdx);

    public static string? mina_device_selected_name() => mina_device_get_name(selectedDevice);

    public static int mina_device_selected_play_limit_mono() => mixer?.Capacity ?? MINA_ERR_INIT_EMPTY;

    public static int mina_device_selected_play_limit_stereo() => mina_device_selected_play_limit_mono();

    public static int mina_device_get_alc_error() => 0;

    /// <param name="pcmBuffer">Left and right, frame by frame, at the mixer's rate.</param>
    public static int mina_buffer_load(short[] pcmBuffer) => AddBuffer(() => new SoundData(pcmBuffer));

    public static int mina_buffer_load_from_ov_oneshot(byte[] ovBuffer) => AddBuffer(() => SoundData.Load(new SoundFile("memory", ovBuffer)));

    /// <summary>Decodes the whole file, which takes a moment; any thread may call it.</summary>
    public static int mina_buffer_load_from_ov_oneshot_from_uri(string uri) => AddBuffer(() => SoundData.Load(new SoundFile(MakeFileUri.ToPath(uri))));

    public static int mina_buffer_release(int bufferId)
    {
        // Taken out of the table first, so that no new play can find the buffer by its id while
        // the running ones are stopped. Of two callers with the same id, one gets MINA_OK and the
        // other the error.
        if (!Buffers.TryRemove(bufferId, out SoundData? data))
            return MINA_ERR_LOAD_ALREADY_RELEASED;
        mixer?.StopAll(data);
        return MINA_OK;
    }

    public static int mina_buffer_release_all()
    {
        // Keys is a snapshot, so entries can be removed during the loop.
        foreach (int bufferId in Buffers.Keys)
            mina_buffer_release(bufferId);
        return MINA_OK;
    }

    public static int mina_buffer_unique_key(int bufferId) => Buffers.ContainsKey(bufferId) ? bufferId : MINA_ERR_LOAD_INVALID_BUFFER;

    public static int mina_buffer_is_valid(int bufferId, int uniqueKey)
        => bufferId == uniqueKey && Buffers.ContainsKey(bufferId) ? MINA_OK : MINA_ERR_LOAD_INVALID_BUFFER;

    public static BufferInfo? mina_buffer_info(int bufferId) => Buffers.TryGetValue(bufferId, out SoundData? data) ? BufferInfo.Of(data.File) : null;

    public static int mina_buffer_load_from_ov_streaming(byte[] ovBuffer, int streamingBufferCount, int streamingBufferForceLoadCount,
        float streamingSecUnitTime)
        => Open(mixer => mixer.Open(new SoundStream(new SoundFile("memory", ovBuffer), streamingBufferCount, streamingSecUnitTime)));

    /// <summary>Opens a play that is decoded ahead while it sounds.</summary>
    /// <returns>The play's id.</returns>
    public static int mina_buffer_load_from_ov_streaming_from_uri(string uri, int streamingBufferCount, int streamingBufferForceLoadCount,
        float streamingSecUnitTime)
        => Open(mixer => EffectCache.Find(MakeFileUri.ToPath(uri)) is { } effect
            ? mixer.Open(effect)
            : mixer.Open(new SoundStream(new SoundFile(MakeFileUri.ToPath(uri)), streamingBufferCount, streamingSecUnitTime)));

    public static int mina_streaming_play(int playId, bool loop, float volume, float secOffset)
        => mixer is null ? MINA_ERR_PLAY_BAD_CONTEXT
            : mixer.Start(playId, volume, seconds: secOffset, loop: loop) ? playId
            : Status(playId).State == PlayState.Gone ? MINA_ERR_PLAY_INVALID_PLAY : MINA_ERR_STREAMING_ALREADY_PLAY;

    /// <summary>
    /// The file comes from the stream if the play has one, otherwise from its decoded data.
    /// </summary>
    public static BufferInfo? mina_streaming_info(int playId) => Status(playId) is var it ? BufferInfo.Of(it.Stream?.File ?? it.Data?.File) : null;

    public static int mina_streaming_debug_dump(int playId) => mina_get_state(playId);

    /// <summary>
    /// Takes the load as a function so that the checks come before the costly decoding and its
    /// exceptions land in Try. The id is drawn after a successful load, so a failed one uses none
    /// up, and Interlocked keeps ids apart when several threads load at once.
    /// </summary>
    private static int AddBuffer(Func<SoundData> load)
    {
        if (mixer is null)
            return MINA_ERR_LOAD_AL_NOT_INIT;
        if (Buffers.Count >= mostBuffers)
            return MINA_ERR_LOAD_BUFFER_FULL;
        return Try(() =>
        {
            SoundData data = load();
            int bufferId = Interlocked.Increment(ref lastBuffer);
            Buffers[bufferId] = data;
            return bufferId;
        });
    }

    /// <summary>
    /// Holds the mixer in a local, so that the check and the call use the same one. A negative
    /// answer from the mixer is passed on as MINA_ERR_PLAY_FULL.
    /// </summary>
    private static int Open(Func<Mixer, int> open)
        => mixer is not { } it ? MINA_ERR_LOAD_AL_NOT_INIT : Try(() => open(it) is >= 0 and int playId ? playId : MINA_ERR_PLAY_FULL);

    /// <summary>
    /// Missing files are answered without a warning, while bad data and other read errors also
    /// raise one. The handler for missing files must stay above the one for IOException, their base
    /// class. Other exceptions go on to the caller.
    /// </summary>
    private static int Try(Func<int> load)
    {
        try
        {
            return load();
        }
        catch (InvalidDataException fault)
        {
            Warning?.Invoke(fault.Message);
            return MINA_ERR_OV_FAIL;
        }
        catch (Exception fault) when (fault is FileNotFoundException or DirectoryNotFoundException)
        {
            return MINA_ERR_IO_NOT_FOUND;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Warning?.Invoke(fault.Message);
            return MINA_ERR_IO_INTERNAL_ERROR;
        }
    }
}
