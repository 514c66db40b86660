/*
 * Starts, steers and queries plays by id, on the mixer and buffers that the library's other
 * functions set up. Queries read a PlayStatus through Status, and changes go to the mixer, whose
 * yes or no Playing and Started turn into a code. Without a mixer nothing here throws: the status
 * is then the default one and a change counts as not done.
 */
namespace Lumora;

// The library's functions for plays.
public sealed partial class MiniAudioCS
{
    public static int mina_play(int bufferId, bool loop, float volume) => mina_play_advanced(bufferId, loop, volume, 0, 0.5f);

    public static int mina_play_advanced(int bufferId, bool loop, float volume, float secOffset, float left_right)
    {
        if (mixer is null)
            return MINA_ERR_PLAY_BAD_CONTEXT;
        if (!Buffers.TryGetValue(bufferId, out SoundData? data))
            return MINA_ERR_PLAY_INVALID_BUFFER;
        int playId = mixer.Play(data, volume, left_right, secOffset, loop);
        // A negative id means that the mixer did not take the play, which is reported as full.
        return playId < 0 ? MINA_ERR_PLAY_FULL : playId;
    }

    public static int mina_stop(int playId) => mixer?.Stop(playId) ?? false ? MINA_OK : MINA_ERR_PLAY_ALREADY_STOPPED;

    public static int mina_pause(int playId) => Started(playId, mixer?.Pause(playId));

    public static int mina_resume(int playId) => Started(playId, mixer?.Resume(playId));

    /// <summary>
    /// A play that is gone counts as finished if its id is above 0, even if that id was never given
    /// out. So 37 gives MINA_FINISHED once it has ended, and -1 gives MINA_ERR_PLAY_INVALID_PLAY.
    /// </summary>
    public static int mina_get_state(int playId) => Status(playId).State switch
    {
        PlayState.Playing => MINA_STATE_PLAYING,
        PlayState.Paused => MINA_STATE_PAUSED,
        PlayState.Starved => MINA_STATE_STREAMING_BUFFER_EMPTY,
        PlayState.Ready => MINA_ERR_STREAMING_NOT_PLAYING,
        _ => playId > 0 ? MINA_FINISHED : MINA_ERR_PLAY_INVALID_PLAY,
    };

    /// <summary>
    /// Gone has to be tested first, since a status without a play may have no stream either and
    /// would pass for MINA_TYPE_PLAY.
    /// </summary>
    public static int mina_get_play_type(int playId) => Status(playId) switch
    {
        { State: PlayState.Gone } => MINA_TYPE_NONE,
        { Stream: null } => MINA_TYPE_PLAY,
        _ => MINA_TYPE_STREAMING,
    };

    public static int mina_get_unique_key(int playId) => Status(playId).State == PlayState.Gone ? MINA_ERR_PLAY_INVALID_PLAY : playId;

    public static int mina_is_valid(int playId, int uniqueKey)
        => playId == uniqueKey && Status(playId).State != PlayState.Gone ? MINA_OK : MINA_ERR_PLAY_INVALID_PLAY;

    public static int mina_set_tag(int playId, string tag)
    {
        if (Status(playId).State == PlayState.Gone)
            return MINA_ERR_PLAY_INVALID_PLAY;
        Tags[playId] = tag;
        return MINA_OK;
    }

    /// <summary>
    /// Asks for the play before the tag, so a tag whose play has ended is not handed out.
    /// </summary>
    public static string? mina_get_tag(int playId) => Status(playId).State == PlayState.Gone ? null : Tags.GetValueOrDefault(playId);

    public static int mina_get_tag_size(int playId) => mina_get_tag(playId)?.Length ?? 0;

    /// <summary>
    /// Searches the buffers for the play's data. A play whose data is not among them, such as a
    /// stream, gets the error as well.
    /// </summary>
    public static int mina_pcm_playid_to_bufferid(int playId)
    {
        SoundData? data = Status(playId).Data;
        foreach ((int bufferId, SoundData buffer) in Buffers)
            if (buffer == data)
                return bufferId;
        return MINA_ERR_PLAY_INVALID_PLAY;
    }

    public static float mina_get_volume(int playId) => Status(playId) is { State: not PlayState.Gone } it ? it.Volume : MINA_ERR_PLAY_NOT_PLAYING;

    /// <summary>
    /// SetLevel takes volume and pan together, so the one that is not to change is read from the
    /// status and handed back. mina_panning does the same the other way round.
    /// </summary>
    public static int mina_volume(int playId, float volume) => Playing(mixer?.SetLevel(playId, volume, Status(playId).Pan));

    public static float mina_get_panning(int playId) => Status(playId) is { State: not PlayState.Gone } it ? it.Pan : MINA_ERR_PLAY_NOT_PLAYING;

    public static int mina_panning(int playId, float left_right) => Playing(mixer?.SetLevel(playId, Status(playId).Volume, left_right));

    /// <summary>
    /// Second 3 of 12 gives 0.25. A length of 0 would divide by zero, so such a play gets the error
    /// code even while it lives.
    /// </summary>
    public static float mina_get_normalized_time(int playId)
        => Status(playId) is { State: not PlayState.Gone, Length: > 0 } it ? (float)(it.Seconds / it.Length) : MINA_ERR_PLAY_NOT_PLAYING;

    /// <summary>
    /// The way back to seconds: 0.25 of a play of 12 seconds seeks to 3.
    /// </summary>
    public static int mina_set_normalized_time(int playId, float nt) => Playing(mixer?.Seek(playId, nt * Status(playId).Length));

    public static float mina_get_sec_time_total(int playId) =>
        Status(playId) is { State: not PlayState.Gone } it ? (float)it.Length : MINA_ERR_PLAY_NOT_PLAYING;

    public static float mina_get_sec_time(int playId) => Status(playId) is { State: not PlayState.Gone } it ? (float)it.Seconds : MINA_ERR_PLAY_NOT_PLAYING;

    public static int mina_set_sec_time(int playId, float st) => Playing(mixer?.Seek(playId, st));

    public static int mina_set_loop(int playId, bool loop) => Playing(mixer?.SetLoop(playId, loop));

    /// <returns>0 when it loops.</returns>
    public static int mina_is_loop(int playId) => Status(playId) switch
    {
        { State: PlayState.Gone } => MINA_ERR_PLAY_NOT_PLAYING,
        { Loop: true } => MINA_OK,
        _ => 1,
    };

    public static int mina_get_play_count() => mixer?.Count ?? 0;

    public static int mina_get_play_max() => mixer?.Capacity ?? 0;

    public static int mina_query_idle_count() => mina_get_play_max() - mina_get_play_count();

    /// <summary>
    /// Without a mixer the value is dropped, not kept for the next start, so set it after
    /// mina_init.
    /// </summary>
    public static void mina_volume_master(float masterVolume)
    {
        if (mixer is not null)
            mixer.MasterVolume = masterVolume;
    }

    public static int mina_stop_all()
    {
        mixer?.StopAll();
        return MINA_OK;
    }

    /// <summary>
    /// Goes by the loaded buffers, so plays from other data, such as streams, sound on;
    /// mina_stop_all ends those too.
    /// </summary>
    public static int mina_stop_pcm_all()
    {
        foreach (SoundData data in Buffers.Values)
            mixer?.StopAll(data);
        return MINA_OK;
    }

    public static void mina_pause_all(bool pause) => mixer?.PauseAll(pause);

    /// <summary>
    /// Every check for Gone relies on the default status, given when there is no mixer, having that
    /// state; keep it the zero value of PlayState.
    /// </summary>
    private static PlayStatus Status(int playId) => mixer?.Find(playId) ?? default;

    private static int Playing(bool? isDone) => isDone == true ? MINA_OK : MINA_ERR_PLAY_NOT_PLAYING;

    /// <summary>
    /// Tells a play that was opened but not yet started from one that has ended: if the mixer
    /// refuses and the state is Ready, the answer is MINA_ERR_STREAMING_NOT_PLAYING, otherwise that
    /// of Playing.
    /// </summary>
    private static int Started(int playId, bool? isDone)
        => isDone != true && Status(playId).State == PlayState.Ready ? MINA_ERR_STREAMING_NOT_PLAYING : Playing(isDone);
}
