using System.Collections;

namespace Lumora;

/// <summary>Music by name, and the switches and levels of all that sounds.</summary>
public static class BgmPlayer
{
    /// <summary>A track that plays, or waits to.</summary>
    public sealed class BgmData
    {
        public required string name;
        public required MiniAudioCS audio;
        public bool isLoop, isStreaming;

        /// <summary>The play of a sound that was decoded whole; a stream is its own.</summary>
        public int pcmPlayId = -1, pcmUniqueKey = -1;

        /// <summary>Opened beforehand and not started yet.</summary>
        public bool isWait;

        internal int PlayId => isStreaming ? audio.Handle : pcmPlayId;

        internal int PlayKey => isStreaming ? audio.UniqueKey : pcmUniqueKey;

        internal bool IsPlayValid => MiniAudioCS.mina_is_valid(PlayId, PlayKey) == 0;
    }

    /// <summary>What was asked for last.</summary>
    public sealed record PlayData(string LastPlayBgmName, bool isPreview);

    public static bool isBgmSound = true;
    public static bool isEffectSound = true;

    /// <summary>The delay of wireless earphones is being measured: only its tick is heard.</summary>
    public static bool isBluetoothSync;

    /// <summary>A video with sound of its own runs; its feature clears this.</summary>
    public static bool isNotResumePlayBgm;

    /// <summary>Level of the music, its level beside something more important, and the step of a fade between them per frame.</summary>
    public static float bgmSound_volume = 0.7f, bgmSound_begin_volume = 0.1f, bgmSound_add_volume = 0.04f;

    /// <summary>Name of the song preview that plays; empty for none.</summary>
    public static string? previewPath = "";

    public static PlayData? LastPlayData, LastTempPlayData;

    /// <summary>The track that comes back after an interruption; no name for none.</summary>
    public static (string name, bool isLoop, bool isStreaming) SaveBgm { get; private set; } = ("", false, false);

    public static bool IsBgmSound { get => isBgmSound; set => isBgmSound = value; }

    public static bool IsEffectSound { get => isEffectSound; set => isEffectSound = value; }

    public static bool IsBluetoothSync { get => isBluetoothSync; set => isBluetoothSync = value; }

    public static bool IsNotResumePlayBgm { get => isNotResumePlayBgm; set => isNotResumePlayBgm = value; }

    public static float BgmSound_volume { get => bgmSound_volume; set => bgmSound_volume = value; }

    public static float BgmSound_begin_volume { get => bgmSound_begin_volume; set => bgmSound_begin_volume = value; }

    public static float BgmSound_add_volume { get => bgmSound_add_volume; set => bgmSound_add_volume = value; }

    public static string? PreviewPath => previewPath;

    public static List<BgmData>? BgmList { get; private set; }

    /// <summary>Address of the built-in music, with a slash at its end.</summary>
    public static string BgmFolder { get; private set; } = "";

    public static int Count => BgmList?.Count ?? 0;

    public static void Create(string bgmFolder)
    {
        if (BgmList is not null)
            throw new InvalidOperationException("ERROR: BgmPlayer.Create()");
        BgmFolder = SoundFx.ToFolder(bgmFolder);
        BgmList = new(64);
    }

    public static void Destroy()
    {
        StopAll();
        BgmList = null;
        LastPlayData = LastTempPlayData = null;
        BgmFolder = previewPath = "";
        SaveBgm = ("", false, false);
        // Whoever set them may have gone without a word, and the music would stay away for ever.
        isBluetoothSync = isNotResumePlayBgm = false;
        isBgmSound = isEffectSound = true;
    }

    /// <summary>Plays a track beside the others; one that plays already goes on unchanged.</summary>
    /// <param name="name">File name in the music folder, or a whole address.</param>
    public static MiniAudioCS? Play(string name, bool loop, float volume, bool isStreaming, bool useBaseFolder, bool isPreview)
    {
        LastPlayData = new(name, isPreview);
        if (isPreview)
            previewPath = name;
        if (BgmList is null)
            return null;

        int index = FindIndex(name);
        if (index >= 0)
        {
            BgmData known = BgmList[index];
            if (!known.isWait && known.IsPlayValid)
                return known.audio;
            known.isLoop = loop;
            if (known.isWait && Start(known, volume))
                return known.audio;
            Remove(index);
        }
        if (Open(name, isStreaming, useBaseFolder) is not { } data)
            return null;
        data.isLoop = loop;
        if (!Start(data, volume))
        {
            data.audio.Close();
            return null;
        }
        BgmList.Add(data);
        return data.audio;
    }

    /// <summary>Plays a track of the music folder alone, and remembers it also while music is off.</summary>
    public static MiniAudioCS? PlaySingle(string name, bool loop = true, float volume = 0.7f, bool isStreaming = true, bool useBaseFolder = true)
    {
        SaveBgm = (name, loop, isStreaming);
        if (!isBgmSound)
            return null;
        StopAllWithoutSelectedBgm(name);
        return Play(name, loop, volume, isStreaming, true, false);
    }

    /// <summary>Plays what <see cref="PlaySingle"/> was last asked for.</summary>
    public static MiniAudioCS? PlaySaveBgm(float volume)
        => SaveBgm.name.Length > 0 && isBgmSound ? Play(SaveBgm.name, SaveBgm.isLoop, volume, SaveBgm.isStreaming, true, false) : null;

    /// <summary>Opens a track that a later <see cref="Play"/> starts.</summary>
    public static bool Preload(string name, bool isStreaming, bool useBaseFolder)
    {
        if (BgmList is null || Open(name, isStreaming, useBaseFolder) is not { } data)
            return false;
        data.isWait = true;
        BgmList.Add(data);
        return true;
    }

    public static bool Stop(string name)
    {
        int index = FindIndex(name);
        if (index < 0)
            return false;
        Remove(index);
        return true;
    }

    public static void StopAll()
    {
        for (int i = Count - 1; i >= 0; i--)
            Remove(i);
    }

    public static void StopAllWithoutSelectedBgm(string? name)
    {
        for (int i = Count - 1; i >= 0; i--)
            if (BgmList![i].name != name)
                Remove(i);
    }

    /// <summary>All but the song preview.</summary>
    public static void StopAllBgm() => StopAllWithoutSelectedBgm(string.IsNullOrEmpty(previewPath) ? null : previewPath);

    /// <summary>Drops what has ended. Call it once a frame.</summary>
    public static void Update()
    {
        for (int i = Count - 1; i >= 0; i--)
            if (!IsAlive(BgmList![i]))
                Remove(i);
    }

    public static void PauseAll()
    {
        Update();
        for (int i = Count - 1; i >= 0; i--)
            MiniAudioCS.Pause(BgmList![i].PlayId);
    }

    public static void ResumeAll(bool playRestart)
    {
        MiniAudioCS.Restore();
        Update();
        for (int i = Count - 1; i >= 0; i--)
        {
            if (playRestart)
                MiniAudioCS.SetSecTime(BgmList![i].PlayId, 0);
            MiniAudioCS.Resume(BgmList![i].PlayId);
        }
    }

    public static void SetVolume(float volume)
    {
        for (int i = 0; i < Count; i++)
            MiniAudioCS.SetVolume(BgmList![i].PlayId, volume);
    }

    /// <summary>Lowers the music while something else is heard, and brings it in again after that.</summary>
    /// <param name="isMusic">Beside other music it pauses, lest two songs sound at once.</param>
    public static IEnumerator StepBack(Func<bool> isHeard, bool isMusic = false)
    {
        float volume = bgmSound_begin_volume;
        SetVolume(volume);
        if (isMusic)
            PauseAll();
        while (isHeard() || isMusic && SystemControl.IsPaused)
            yield return Until.NextFrame;
        if (isMusic)
            ResumeAll(playRestart: false);
        // The next one takes over.
        while (volume < bgmSound_volume && !isHeard())
        {
            volume = Math.Min(volume + bgmSound_add_volume, bgmSound_volume);
            SetVolume(volume);
            yield return Until.NextFrame;
        }
    }

    public static bool IsPlaying(string name) => FindIndex(name) >= 0;

    public static MiniAudioCS? GetAt(int idx) => idx >= 0 && idx < Count ? BgmList![idx].audio : null;

    public static int FindIndex(string name)
    {
        for (int i = 0; i < Count; i++)
            if (BgmList![i].name == name)
                return i;
        return -1;
    }

    public static void ClearPreviewPath() => previewPath = null;

    private static BgmData? Open(string name, bool isStreaming, bool useBaseFolder)
        => MiniAudioCS.OpenOneshot(useBaseFolder ? BgmFolder + name : name, isStreaming) is { } audio
            ? new() { name = name, audio = audio, isStreaming = isStreaming } : null;

    private static bool Start(BgmData data, float volume)
    {
        int playId = data.audio.Play(volume, 0.5f, 0f, data.isLoop);
        if (playId < 0)
            return false;
        data.isWait = false;
        if (!data.isStreaming)
            (data.pcmPlayId, data.pcmUniqueKey) = (playId, MiniAudioCS.mina_get_unique_key(playId));
        return true;
    }

    private static void Remove(int index)
    {
        BgmList![index].audio.Close();
        BgmList.RemoveAt(index);
    }

    private static bool IsAlive(BgmData data)
    {
        if (data.isWait)
            return data.audio.Handle != -1;
        return data.IsPlayValid && (data.isLoop || MiniAudioCS.GetState(data.PlayId) is not (-1 or MiniAudioCS.MINA_STATE_STOPPED));
    }
}
