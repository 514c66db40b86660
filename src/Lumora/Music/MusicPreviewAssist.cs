/*
 * Loops the preview of one song through BgmPlayer and controls its volume. PlayPreview starts a
 * song, at reduced volume while a voice is playing, and leaves the same song running. Fades are
 * only set up by Fade; UpdateStopPreviewVolume must be called each frame to carry them out, and it
 * stops the preview when a fade to zero is complete.
 */
namespace Lumora;

/// <summary>Plays a piece of the selected song again and again.</summary>
public sealed class MusicPreviewAssist
{
    private const float VoiceFadeSeconds = 0.7f;

    private MusicControl.Data? musicData;
    /// <summary>
    /// -1 while nothing plays; it is how PlayPreview recognises the song that is already running.
    /// </summary>
    private short previewMusicCode = -1;
    private string previewPath = "";
    private MiniAudioCS? previewHandle;
    /// <summary>
    /// A fade is under way as long as fadeSeconds is above zero.
    /// </summary>
    private float fadeSeconds, fadeFrom, fadeTo;
    private double fadeStart;

    /// <summary>An artist speaks over it.</summary>
    private bool isLowForVoice;

    /// <summary>The song that plays goes on.</summary>
    public void PlayPreview(MusicControl.Data? music)
    {
        // Remembered even if nothing starts, for the overload without a parameter; StopPreview
        // leaves it alone, so a stopped song can be resumed.
        musicData = music;
        if (music is null || music.Code == previewMusicCode)
            return;
        StopPreview();
        musicData = music;
        previewMusicCode = music.Code;
        previewPath = WWWFile.DownloadPath.GetFileInstalledUri(music.SoundPreviewDownloadPath, true) ?? "";
        isLowForVoice = VoiceControl.isVoicePlaying;
        previewHandle = BgmPlayer.Play(previewPath, loop: true, volume: isLowForVoice ? BgmPlayer.bgmSound_begin_volume : 1, isStreaming: true,
            useBaseFolder: false, isPreview: true);
    }

    /// <summary>Plays the last song again.</summary>
    public void PlayPreview() => PlayPreview(musicData);

    public void StopPreview()
    {
        fadeSeconds = 0;
        previewMusicCode = -1;
        if (previewHandle is null)
            return;
        BgmPlayer.Stop(previewPath);
        BgmPlayer.ClearPreviewPath();
        previewHandle = null;
        previewPath = "";
    }

    /// <param name="length">In seconds.</param>
    public void StopPreviewWithFadeOut(float length)
    {
        // A fade-out that is already running keeps its pace instead of starting over.
        if (previewHandle is null || (fadeSeconds > 0 && fadeTo == 0))
            return;
        Fade(0, length);
        if (fadeFrom <= 0)
            StopPreview();
    }

    /// <summary>Once a frame.</summary>
    public void UpdateStopPreviewVolume()
    {
        if (previewHandle is null)
            return;
        if (isLowForVoice && !VoiceControl.isVoicePlaying)
        {
            isLowForVoice = false;
            // A running fade goes first, so the end of a voice does not bring back a song that is
            // fading out.
            if (fadeSeconds <= 0)
                Fade(1, VoiceFadeSeconds);
        }
        if (fadeSeconds <= 0)
            return;
        // Capped at exactly 1, which the comparisons below rely on.
        float share = Math.Min((float)(Clock.RealTime - fadeStart) / fadeSeconds, 1);
        if (share == 1 && fadeTo == 0)
        {
            StopPreview();
            return;
        }
        // Fading from 1 to 0 over 2 seconds, the volume after half a second is 0.75.
        MiniAudioCS.SetVolume(previewHandle.Handle, float.Lerp(fadeFrom, fadeTo, share));
        if (share == 1)
            fadeSeconds = 0;
    }

    private void Fade(float to, float seconds)
    {
        // Starts from the volume heard now, so a fade that replaces another causes no jump.
        fadeFrom = MiniAudioCS.GetVolume(previewHandle!.Handle);
        (fadeTo, fadeStart, fadeSeconds) = (to, Clock.RealTime, seconds);
    }
}
