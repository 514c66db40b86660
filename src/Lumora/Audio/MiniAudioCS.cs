namespace Lumora;

/// <summary>
/// One opened sound file: decoded whole, so that it can play many times at once, or streamed, so that it is its own
/// play. The static side is the door to everything that sounds.
/// </summary>
public sealed partial class MiniAudioCS
{
    public enum PLAYTYPE
    {
        None,
        PCMFull,
        PCMStreaming,
    }

    public enum REWIND_STREAMING_RESULT
    {
        /// <summary>It was never started.</summary>
        Succeed_Initial,

        /// <summary>It is paused at its start.</summary>
        Succeed_Seek,

        /// <summary>It was opened again.</summary>
        Succeed_Open,
        Failed,
    }

    /// <summary>Id of the decoded buffer, or of the stream's play; -1 when nothing is open.</summary>
    public int Handle { get; private set; } = -1;

    /// <summary>An id counts only together with its key.</summary>
    public int UniqueKey { get; private set; } = -1;

    public string? Uri { get; private set; }

    /// <summary>The run of the engine that this sound belongs to.</summary>
    public int Generation { get; private set; }

    public PLAYTYPE PlayType { get; private set; }

    public BufferInfo? Info { get; private set; }

    /// <summary>A play that fails writes no line.</summary>
    public bool IsPlayNoExcept { get; set; }

    /// <summary>Length in seconds.</summary>
    public float SetTimeTotal => Info?.secTimeLength ?? 0f;

    /// <summary>Whoever drops an open sound leaves it to the next update to close it.</summary>
    ~MiniAudioCS()
    {
        if (Handle >= 0)
            Dropped.Enqueue((PlayType, Handle, UniqueKey, Generation));
    }

    /// <summary>Null when the file cannot be opened.</summary>
    /// <param name="streaming">Decode while it plays; otherwise the whole file now, which any thread may do.</param>
    public static MiniAudioCS? OpenOneshot(string uri, bool streaming)
    {
        MiniAudioCS sound = new();
        return sound.Open(uri, streaming) ? sound : null;
    }

    public bool Open(string uri, bool streaming)
    {
        if (PlayType != PLAYTYPE.None)
            Close();
        Uri = uri;
        Generation = GenerationCurrent;
        PlayType = streaming ? PLAYTYPE.PCMStreaming : PLAYTYPE.PCMFull;
        try
        {
            return streaming ? OpenStream(uri) : OpenWhole(uri);
        }
        catch (Exception fault)
        {
            Warning?.Invoke("MINA_WARNING_EXCEPTION:" + fault.Message);
            return false;
        }
    }

    private bool OpenStream(string uri)
    {
        int ret = mina_buffer_load_from_ov_streaming_from_uri(uri, MINA_STREAMING_BUFFER_COUNT, MINA_STREAMING_BUFFER_FORCE_LOAD_COUNT,
            MINA_STREAMING_UNIT_TIME);
        if (IsError(ret))
            return FailOpen(nameof(mina_buffer_load_from_ov_streaming_from_uri), ret, isQuiet: ret is MINA_ERR_PLAY_BAD_CONTEXT or MINA_ERR_PLAY_FULL);
        Handle = ret;
        Info = mina_streaming_info(ret);
        UniqueKey = GetUniqueKey(ret);
        return true;
    }

    private bool OpenWhole(string uri)
    {
        int ret = mina_buffer_load_from_ov_oneshot_from_uri(uri);
        if (IsError(ret))
            return FailOpen(nameof(mina_buffer_load_from_ov_oneshot_from_uri), ret, isQuiet: ret == MINA_ERR_LOAD_BUFFER_FULL);
        Handle = ret;
        UniqueKey = mina_buffer_unique_key(ret);
        if (UniqueKey < 0)
        {
            Warning?.Invoke("MINA_INVALID_UNIQUE_KEY_ERROR:" + UniqueKey);
            UniqueKey = 0;
        }
        Info = mina_buffer_info(ret);
        return true;
    }

    private bool FailOpen(string function, int ret, bool isQuiet)
    {
        if (!isQuiet)
        {
            Error?.Invoke($"MINA_ERROR({function})_URI:{Uri}, RET:{ret}");
            return false;
        }
        Remember(ErrLogData.STATE.Open, ret);
        Forget();
        return false;
    }

    /// <param name="pan">0 left, 0.5 middle, 1 right; streams are always in the middle.</param>
    /// <param name="secOffset">Second of the sound to begin at.</param>
    /// <returns>The id of the play, or -1.</returns>
    public int Play(float vol, float pan, float secOffset, bool looping)
    {
        if (Generation != GenerationCurrent || Handle == -1)
            return -1;
        return PlayType == PLAYTYPE.PCMStreaming ? PlayStream(vol, secOffset, looping) : PlayWhole(vol, pan, secOffset, looping);
    }

    private int PlayStream(float vol, float secOffset, bool looping)
    {
        if (mina_is_valid(Handle, UniqueKey) != 0)
            return FailInvalid("STREAMING", "HANDLE");
        int state = GetState(Handle);
        bool isPaused = state == MINA_STATE_PAUSED
            || (state != MINA_STATE_STOPPED && RewindStreaming(true) == REWIND_STREAMING_RESULT.Succeed_Seek);
        if (isPaused)
        {
            SetVolume(Handle, vol);
            SetLoop(Handle, looping);
            SetSecTime(Handle, secOffset);
            Resume(Handle);
            return Handle;
        }

        int ret = mina_streaming_play(Handle, looping, vol, secOffset);
        if (ret != Handle && !IsPlayNoExcept)
        {
            if (ret is MINA_ERR_STREAMING_ALREADY_PLAY or MINA_ERR_STREAMING_LOAD_FAILED)
                Warning?.Invoke("MINA_WARNING_PLAY_STREAMING:" + ret);
            else if (ret is not (MINA_ERR_PLAY_BAD_CONTEXT or MINA_ERR_PLAY_FULL))
                Error?.Invoke($"MINA_ERROR(mina_streaming_play)_HANDLE:{Handle}, RET:{ret}");
        }
        if (IsSuccess(ret))
            return Handle;
        Remember(ErrLogData.STATE.Play, ret);
        return -1;
    }

    private int PlayWhole(float vol, float pan, float secOffset, bool looping)
    {
        if (mina_buffer_is_valid(Handle, UniqueKey) != 0)
            return FailInvalid("PCM", "BUFFER");
        int ret = mina_play_advanced(Handle, looping, vol, secOffset, pan);
        if (IsSuccess(ret))
            return ret;
        if (ret is not (MINA_ERR_PLAY_BAD_CONTEXT or MINA_ERR_PLAY_FULL))
        {
            if (!IsPlayNoExcept)
                Error?.Invoke($"MINA_ERROR(mina_play_advanced)_HANDLE:{Handle}, RET:{ret}, LOOP:{looping}");
            Remember(ErrLogData.STATE.Play, ret);
        }
        return -1;
    }

    private int FailInvalid(string kind, string handleName)
    {
        Warning?.Invoke($"MINA_WARNING_PLAY_{kind}_INVALID_OBJECT_URI:{Uri}, {handleName}:{Handle}, UKEY:{UniqueKey}, REAL_UKEY:{mina_get_unique_key(Handle)}");
        Close();
        return -1;
    }

    /// <summary>Ends its plays and lets the file go.</summary>
    public bool Close()
    {
        bool isClosed = Release(PlayType, Handle, UniqueKey, Generation);
        Forget();
        UniqueKey = -1;
        return isClosed;
    }

    private static bool Release(PLAYTYPE playType, int handle, int uniqueKey, int generation)
    {
        if (generation != GenerationCurrent)
            return false;
        switch (playType)
        {
            case PLAYTYPE.PCMStreaming when mina_is_valid(handle, uniqueKey) != 0:
            case PLAYTYPE.PCMFull when mina_buffer_is_valid(handle, uniqueKey) != 0:
                return true;
            case PLAYTYPE.PCMStreaming:
                return mina_stop(handle) == 0;
            case PLAYTYPE.PCMFull:
                return mina_buffer_release(handle) == 0;
            default:
                return false;
        }
    }

    /// <summary>Brings a stream back to its start, where <see cref="Play"/> can take it up.</summary>
    /// <param name="reused">Keep the stream if it still lives; otherwise it is opened anew in any case.</param>
    public REWIND_STREAMING_RESULT RewindStreaming(bool reused)
    {
        if (Generation != GenerationCurrent || PlayType != PLAYTYPE.PCMStreaming)
            return REWIND_STREAMING_RESULT.Failed;
        if (reused && Handle != -1 && mina_is_valid(Handle, UniqueKey) == 0)
        {
            int state = GetState(Handle);
            if (state == MINA_ERR_STREAMING_NOT_PLAYING)
                return REWIND_STREAMING_RESULT.Succeed_Initial;
            bool isPaused = state == MINA_STATE_PAUSED
                || (state is >= 0 and not MINA_STATE_STOPPED && Pause(Handle) && GetState(Handle) == MINA_STATE_PAUSED);
            if (isPaused && SetSecTime(Handle, 0))
                return REWIND_STREAMING_RESULT.Succeed_Seek;
        }
        return Open(Uri!, true) ? REWIND_STREAMING_RESULT.Succeed_Open : REWIND_STREAMING_RESULT.Failed;
    }

    private void Forget()
    {
        Uri = null;
        PlayType = PLAYTYPE.None;
        Handle = -1;
        Info = null;
    }

    private void Remember(ErrLogData.STATE state, int ret)
    {
        if (!UseErrLogDataList)
            return;
        lock (ErrLogBuffer)
            ErrLogBuffer.Add(new(state, ret, PlayType, Handle, Uri, Clock.LocalNow, ""));
    }
}
