namespace Lumora;

// The song and the play's own sounds.
public partial class IngameView
{
    /// <summary>In the order in which they are loaded.</summary>
    public enum INGAME_SFX
    {
        RAVE1,
        RAVE2,
        RAVE3,
        RAVE4,
        RAVEFAIL,
        PAUSE,
        RESUMEBEEP,
        SELECT,
        CANCEL,
        GAMEOVER,
        APRILFOOLSFAIL,
        MaxNum,
    }

    /// <summary>Song and clock may differ by this much for as many frames.</summary>
    private const float AudioSyncTolerance = 0.05f;
    private const int AudioSyncFrames = 20;
    private const float AudioSyncPull = 0.02f;

    /// <summary>
    /// Notes are drawn and judged a little after their time, because phones need so long from a sound to the ear. Here
    /// it is there at once, so the song itself waits.
    /// </summary>
    private static float SoundDelaySec => DefaultCalibrationSec;

    private FastArray<MiniAudioCS> sounds = new(0);

    /// <summary>The song; null when the chart has none.</summary>
    public MiniAudioCS? Audio { get; private set; }

    /// <summary>The song's play, -1 while there is none.</summary>
    public int AudioHandle { get; private set; } = -1;

    public bool IsAudioPlayStart { get; private set; }

    /// <summary>Song second at which the audio began.</summary>
    public float AudioStartSec { get; private set; }

    /// <summary>Frames in a row in which the audio was beside the clock.</summary>
    public int AudioSyncCheckFrame { get; private set; }

    /// <summary>Where the audio should be.</summary>
    public float AudioSyncSec => Sequencer!.Sec - AudioStartSec;

    private bool IsAudioPlaying => AudioHandle >= 0
        && MiniAudioCS.GetState(AudioHandle) is MiniAudioCS.MINA_STATE_PLAYING
            or MiniAudioCS.MINA_STATE_STREAMING_BUFFER_EMPTY or MiniAudioCS.MINA_STATE_STREAMING_PREPARE;

    public int PlaySfx(INGAME_SFX sfx) =>
        BgmPlayer.isEffectSound && (int)sfx < sounds.Count ? sounds[(int)sfx].Play(0.7f, 0.5f, 0f, false) : -1;

    /// <summary>The event that starts the song has come.</summary>
    private void StartAudioAt(Note note, float sec)
    {
        if (note.ObjectId != 1 || IsAudioPlayStart || sec < note.SecOrigin)
            return;
        IsAudioPlayStart = true;
        AudioStartSec = note.SecOrigin + SoundDelaySec;
    }

    private void PlayAudio()
    {
        // A part of this frame has gone by.
        Sequencer!.Update();
        if (AudioSyncSec < 0f || AudioSyncSec >= Audio!.SetTimeTotal)
            return;
        AudioHandle = Audio.Play(1f, 0.5f, AudioSyncSec, false);
        if (AudioHandle < 0)
            Audio = null;
    }

    private void PauseAudio()
    {
        if (!IsAudioPlaying)
            return;
        MiniAudioCS.Pause(AudioHandle);
        MiniAudioCS.SetSecTime(AudioHandle, AudioSyncSec);
    }

    private void ResumeAudio()
    {
        if (AudioHandle < 0 || AudioSyncSec >= Audio!.SetTimeTotal || MiniAudioCS.GetState(AudioHandle) != MiniAudioCS.MINA_STATE_PAUSED)
            return;
        MiniAudioCS.SetSecTime(AudioHandle, AudioSyncSec);
        MiniAudioCS.Resume(AudioHandle);
    }

    private void StopAudio()
    {
        if (AudioHandle >= 0)
            MiniAudioCS.Stop(AudioHandle);
        AudioHandle = -1;
        IsAudioPlayStart = false;
        AudioSyncCheckFrame = 0;
    }

    /// <summary>The song plays on a clock of its own; when it has been off for a while it is moved back to the play's.</summary>
    private void UpdateAudioSync()
    {
        if (IsAudioPlayStart && AudioHandle < 0 && Audio is not null && !IsPaused)
            PlayAudio();
        if (!IsAudioPlaying)
        {
            AudioSyncCheckFrame = 0;
            return;
        }
        Sequencer!.Update();
        float at = MiniAudioCS.GetSecTime(AudioHandle), goal = AudioSyncSec;
        if (MathF.Abs(goal - at) < AudioSyncTolerance)
        {
            AudioSyncCheckFrame = 0;
            // A sound device counts seconds of its own: the play follows it, too slowly to be seen.
            Sequencer.Shift((at - goal) * AudioSyncPull);
        }
        else if (++AudioSyncCheckFrame > AudioSyncFrames)
        {
            AudioSyncCheckFrame = 0;
            // One that lags goes on lagging while it seeks.
            MiniAudioCS.SetSecTime(AudioHandle, at < goal ? goal + MathF.Min((goal - at) / 2f, AudioSyncTolerance) : goal);
        }
    }
}
