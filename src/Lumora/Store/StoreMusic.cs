using System.Collections;

namespace Lumora;

/// <summary>The shop's own music: it comes while that of the scene goes, and the other way round when the player leaves.</summary>
internal static class StoreMusic
{
    private const float Seconds = 0.7f, Loudness = 0.7f;

    public static void Begin()
    {
        if (SceneControl.SceneInstance is SelectMusicScene songs)
            songs.StopPreview();
        Fade(BgmPlayer.SaveBgm.name, AssetControl.BGM_SHOP);
    }

    /// <summary>Whoever has been led to another scene hears what that one plays.</summary>
    public static void End()
    {
        if (SceneControl.SceneInstance is SelectMusicScene songs)
        {
            BgmPlayer.Stop(AssetControl.BGM_SHOP);
            songs.PlayPreview();
        }
        else if (BgmPlayer.IsPlaying(AssetControl.BGM_SHOP))
            Fade(AssetControl.BGM_SHOP, BgmPlayer.SaveBgm.name);
    }

    /// <summary>An artist speaks over it; it comes back when the line is over.</summary>
    public static void StepBack() => SetVolume(AssetControl.BGM_SHOP, BgmPlayer.bgmSound_begin_volume);

    private static void Fade(string from, string to)
    {
        if (BgmPlayer.IsBgmSound && to.Length > 0)
            CoroutineTaskManager.AddTask(FadeSteps(from, to));
    }

    private static IEnumerator FadeSteps(string from, string to)
    {
        BgmPlayer.Play(to, loop: true, volume: 0, isStreaming: true, useBaseFolder: true, isPreview: false);
        // Whoever turns round in the middle hears both from where they are.
        float volume = VolumeOf(to), before = VolumeOf(from);
        double began = Clock.RealTime;
        while (volume < Loudness || BgmPlayer.IsPlaying(from))
        {
            yield return Until.NextFrame;
            // A newer fade brings the other one back, and a scene that has come meanwhile plays its own.
            if (BgmPlayer.LastPlayData?.LastPlayBgmName == from || !BgmPlayer.IsPlaying(to))
                yield break;
            volume = VoiceControl.isVoicePlaying ? BgmPlayer.bgmSound_begin_volume : Math.Min(volume + Loudness / Seconds * Clock.RealDelta, Loudness);
            SetVolume(to, volume);
            float share = Elapsed.RealTime(began, Seconds);
            SetVolume(from, before * (1 - share));
            if (share >= 1)
                BgmPlayer.Stop(from);
        }
    }

    private static float VolumeOf(string name) => IdOf(name) is { } id ? MiniAudioCS.GetVolume(id) : 0;

    private static void SetVolume(string name, float volume)
    {
        if (IdOf(name) is { } id)
            MiniAudioCS.SetVolume(id, volume);
    }

    private static int? IdOf(string name) => BgmPlayer.FindIndex(name) is >= 0 and var index ? BgmPlayer.BgmList![index].PlayId : null;
}
