using System.Collections;

namespace Lumora;

/// <summary>Short lines that the player's favourite artist speaks. The music steps back while one is heard.</summary>
public static class VoiceControl
{
    public enum VoiceType
    {
        Lobby_Ready = 1000,
        SelectMusic_Start = 1100,
        InGame_Ready = 1200,
        InGame_Rave_Miss = 1300,
        InGame_Rave_Entry = 1400,
        Result_Clear = 1500,
        Game_Over = 1600,
        Game_Exit = 1700,
        Card_Upgrade = 1800,
        Store_Open = 1900,
        Challenge_Success = 2000,
        Challenge_Fail = 2100,
        Challenge_Game_Over = 2200,
        Game_Retry = 2300,
        Challenge_Retry = 2400,
        Attendance = 2500,
        Card_PowerUp = 2600,
        TierUp = 2700,
        WeeklyMissionClear = 2800,
        InSelectMusicScene = 2900,
    }

    /// <summary>Volume by which the music comes back in a frame.</summary>
    private const float fade_in_speed = 1 / 15f;

    private static CancellableSignal? commonSignal;
    private static MiniAudioCS? audio;
    private static bool isPreview;

    // Counts the lines: what still runs for an older one steps aside.
    private static int generation;

    public static bool IsOpened { get; private set; }

    public static bool isVoicePlaying { get; private set; }

    public static int CurrentPlaySoundID { get; private set; } = -1;

    public static int TitlePlaySoundID { get; set; } = -1;

    public static void Open()
    {
        Close();
        IsOpened = true;
    }

    public static void Close()
    {
        IsOpened = isVoicePlaying = false;
        CurrentPlaySoundID = -1;
        CancellableSignal.Cancel(commonSignal);
        commonSignal = null;
    }

    /// <summary>There is a line for this moment, and the player wants to hear it.</summary>
    public static bool IsVoiceUse(VoiceType voice) => ArtistPackDataControl.IsOpened && ArtistPackDataControl.IsOnArtistPack && UserControl.IsOpened
        && Setting.ArtistVoice == 0 && FindPack(UserControl.ArtistPackCode) is { Purchased: true } pack && pack.GetVoiceList((int)voice).Count > 0;

    /// <summary>Speaks the next line for this moment; one that is still heard stops.</summary>
    /// <param name="signal">Lets the caller end it.</param>
    /// <param name="isSelect">Takes the first pack instead of the player's.</param>
    public static void PlayVoice(VoiceType voice, CancellableSignal? signal = null, bool isSelect = false)
    {
        if (Setting.ArtistVoice != 0 || (!isSelect && !UserControl.IsOpened) || FindPack(isSelect ? (short)0 : UserControl.ArtistPackCode) is not { } pack)
            return;
        List<WWWFile.DownloadPath> lines = pack.GetVoiceList((int)voice);
        int index = pack.GetCurrentPlayVoiceResourceCode((int)voice);
        if (index >= 0 && index < lines.Count && WWWFile.DownloadPath.GetFileInstalledUri(lines[index], isRootSlash: true) is { } path)
            PlayLine(path, signal, voice is VoiceType.InGame_Rave_Miss or VoiceType.InGame_Rave_Entry ? SoundFx.Volume : 1);
    }

    public static void StopSoundFx()
    {
        MiniAudioCS.Stop(TitlePlaySoundID);
        TitlePlaySoundID = -1;
    }

    /// <param name="volume">What is called into a song takes the place of an effect, and is no louder.</param>
    internal static void PlayLine(string path, CancellableSignal? signal = null, float volume = 1)
    {
        CancellableSignal.Cancel(commonSignal);
        generation++;
        isVoicePlaying = true;
        CurrentPlaySoundID = SoundFx.PlayVoice(path, volume);
        commonSignal = new CancellableSignal(static () => !IsOpened || SystemControl.IsPaused, "voice");
        if (BgmPlayer.LastPlayData is { } last && BgmPlayer.isBgmSound && BgmPlayer.GetAt(BgmPlayer.FindIndex(last.LastPlayBgmName)) is { } music)
            (audio, isPreview) = (music, last.isPreview);
        if (!BgmPlayer.IsPlaying(AssetControl.BGM_SHOP) && IsMusicValid)
            MiniAudioCS.SetVolume(audio!.Handle, BgmPlayer.bgmSound_begin_volume);
        CoroutineTaskManager.AddTask(WatchLine(commonSignal, signal, CurrentPlaySoundID, generation));
    }

    private static bool IsMusicValid => audio is not null && MiniAudioCS.mina_is_valid(audio.Handle, audio.UniqueKey) == 0;

    private static ArtistPackDataControl.Data? FindPack(short code)
        => code >= 0 && ArtistPackDataControl.Find(code) is { VoiceUse: true } pack ? pack : null;

    private static IEnumerator WatchLine(CancellableSignal common, CancellableSignal? signal, int playId, int gen)
    {
        while (MiniAudioCS.GetState(playId) == MiniAudioCS.MINA_STATE_PLAYING)
        {
            if (CancellableSignal.IsCanceled(common) || CancellableSignal.IsCanceled(signal))
            {
                MiniAudioCS.Stop(playId);
                break;
            }
            yield return Until.NextFrame;
        }
        if (gen == generation)
            isVoicePlaying = false;
        CoroutineTaskManager.AddTask(FadeInAudio(fade_in_speed, gen));
    }

    /// <summary>Brings the music back, frame by frame, unless another line begins.</summary>
    public static IEnumerator FadeInAudio(float speed, int gen)
    {
        while (!isVoicePlaying && !FadeInVolume(speed, audio))
        {
            yield return Until.NextFrame;
            if (gen != generation)
            {
                DebugX.LogWarning("FadeInAudio is called again");
                yield break;
            }
        }
    }

    /// <summary>Lets the music step back, frame by frame, as long as a line is heard.</summary>
    public static IEnumerator FadeOutAudio(float speed, int gen)
    {
        while (isVoicePlaying && gen == generation && !FadeInVolume(-speed, audio))
            yield return Until.NextFrame;
    }

    /// <returns>True when the music is where it should be, or gone.</returns>
    private static bool FadeInVolume(float speed, MiniAudioCS? music)
    {
        if (music is null || !IsMusicValid)
            return true;
        float low = BgmPlayer.bgmSound_begin_volume, full = isPreview ? 1f : BgmPlayer.bgmSound_volume;
        float volume = MiniAudioCS.GetVolume(music.Handle);
        // Music that was not lowered must not become louder with every line.
        float next = speed < 0 ? Math.Min(volume, Math.Max(volume + speed, low)) : Math.Max(volume, Math.Min(volume + speed, full));
        MiniAudioCS.SetVolume(music.Handle, next);
        return speed < 0 ? next <= low : next >= full;
    }
}
