/*
 * Wraps the mina functions for callers who want a bool or a plain value instead of a code. Most
 * results pass through Check, which raises Error for a negative code unless the method named it as
 * expected, and hands the result on unchanged. ZeroWhenOver does the same for times but turns the
 * code of an ended play into 0.
 */
namespace Lumora;

/// <summary>What can be done with one play, by its id. A play that has just ended is no fault.</summary>
public sealed partial class MiniAudioCS
{
    public static bool SetVolume(int playId, float vol)
        => Check(mina_volume(playId, vol), nameof(mina_volume), playId, MINA_ERR_PLAY_NOT_PLAYING) == 0;

    public static bool SetLoop(int playId, bool loop)
        => Check(mina_set_loop(playId, loop), nameof(mina_set_loop), playId, MINA_ERR_PLAY_ALREADY_STOPPED, MINA_ERR_PLAY_NOT_PLAYING) == 0;

    public static bool SetSecTime(int playId, float secOffset)
        => Check(mina_set_sec_time(playId, secOffset), nameof(mina_set_sec_time), playId, MINA_ERR_PLAY_NOT_PLAYING) == 0;

    public static bool SetNormalizedTime(int playId, float nt)
        => Check(mina_set_normalized_time(playId, nt), nameof(mina_set_normalized_time), playId, MINA_ERR_PLAY_NOT_PLAYING) == 0;

    public static bool SetPanning(int playId, float left_right)
        => Check(mina_panning(playId, left_right), nameof(mina_panning), playId, MINA_ERR_PLAY_NOT_PLAYING) == 0;

    public static bool Pause(int playId)
        => Check(mina_pause(playId), nameof(mina_pause), playId, MINA_ERR_STREAMING_NOT_PLAYING, MINA_ERR_PLAY_NOT_PLAYING) == 0;

    public static bool Resume(int playId)
        => Check(mina_resume(playId), nameof(mina_resume), playId, MINA_ERR_STREAMING_NOT_PLAYING, MINA_ERR_PLAY_NOT_PLAYING) == 0;

    /// <summary>
    /// mina_is_loop answers 0 for a looping play and 1 for one that does not loop, so comparing
    /// with 0 gives true just for the first.
    /// </summary>
    public static bool IsLoop(int playId)
        => Check(mina_is_loop(playId), nameof(mina_is_loop), playId, MINA_ERR_PLAY_NOT_PLAYING) == 0;

    /// <summary>
    /// An already ended play counts as stopped: mina_stop gives 0 or a negative code, and both are
    /// below 1.
    /// </summary>
    public static bool Stop(int playId) => mina_stop(playId) < 1;

    /// <summary>A MINA state; -1 when the play is over.</summary>
    public static int GetState(int playId)
    {
        int state = mina_get_state(playId);
        // A stream that waits for data still counts as playing. The three codes in the second arm
        // come back as they are and unreported; RewindStreaming needs the first to recognise a
        // stream that was never started. Other negative values become -1, with a report unless the
        // value is MINA_FINISHED.
        return state switch
        {
            MINA_STATE_STREAMING_BUFFER_EMPTY => MINA_STATE_PLAYING,
            MINA_ERR_STREAMING_NOT_PLAYING or MINA_ERR_PLAY_NOT_PLAYING or MINA_ERR_PLAY_INVALID_PLAY => state,
            < 0 => Check(state, nameof(mina_get_state), playId, MINA_FINISHED) < 0 ? -1 : state,
            _ => state,
        };
    }

    public static int GetUniqueKey(int playId) => Check(mina_get_unique_key(playId), nameof(mina_get_unique_key), playId);

    public static int GetPlayType(int playId) => Check(mina_get_play_type(playId), nameof(mina_get_play_type), playId);

    /// <summary>
    /// No code is named as expected, so asking for a play without a loaded buffer, such as a
    /// stream, raises Error.
    /// </summary>
    public static int GetPlayIdToBufferId(int playId) => Check(mina_pcm_playid_to_bufferid(playId), nameof(mina_pcm_playid_to_bufferid), playId);

    /// <summary>Place in the sound, exact to the sample; 0 when the play is over.</summary>
    public static float GetSecTime(int playId) => ZeroWhenOver(mina_get_sec_time(playId), nameof(mina_get_sec_time), playId);

    public static float GetSecTimeTotal(int playId) => ZeroWhenOver(mina_get_sec_time_total(playId), nameof(mina_get_sec_time_total), playId);

    /// <summary>
    /// Also 0 for a play whose length is 0.
    /// </summary>
    public static float GetNormalizedTime(int playId) => ZeroWhenOver(mina_get_normalized_time(playId), nameof(mina_get_normalized_time), playId);

    /// <summary>Negative when the play is over.</summary>
    public static float GetVolume(int playId) => Check(mina_get_volume(playId), nameof(mina_get_volume), playId);

    /// <summary>Negative when the play is over.</summary>
    public static float GetPanning(int playId) => Check(mina_get_panning(playId), nameof(mina_get_panning), playId);

    public static bool SetTextTag(int playId, string tag) => mina_set_tag(playId, tag) == 0;

    public static string? GetTextTag(int playId) => mina_get_tag(playId);

    public static int GetPlayCount() => mina_get_play_count();

    public static int GetPlayMax() => mina_get_play_max();

    public static int QueryIdleCount() => mina_query_idle_count();

    /// <summary>
    /// Without a mixer the limit is a negative code, which becomes 0 here.
    /// </summary>
    public static int GetPlayLimit() => Math.Max(mina_device_selected_play_limit_mono(), 0);

    /// <summary>
    /// The comparison is exact, because value holds the same constant converted to float in the
    /// same way.
    /// </summary>
    private static float ZeroWhenOver(float value, string function, int playId)
        => value == MINA_ERR_PLAY_NOT_PLAYING ? 0f : Check(value, function, playId);

    private static float Check(float value, string function, int playId)
    {
        // The cast drops the fraction, so a code such as -3 is reported as -3, while a value of
        // -0.4 becomes 0 and raises nothing. The caller gets the value itself in both cases.
        if (value < 0)
            Check((int)value, function, playId, MINA_ERR_PLAY_NOT_PLAYING);
        return value;
    }

    /// <summary>
    /// The defaults of 0 for quiet and quietToo match no negative result, so a caller that names no
    /// code has each failure reported.
    /// </summary>
    private static int Check(int ret, string function, int playId, int quiet = 0, int quietToo = 0)
    {
        if (ret < 0 && ret != quiet && ret != quietToo)
            Error?.Invoke($"MINA_ERROR({function})_PLAYID:{playId}, RET:{ret}");
        return ret;
    }
}
