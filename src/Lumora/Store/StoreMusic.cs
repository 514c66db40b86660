using System.Collections;

namespace Lumora;

/// <summary>The shop's own music: it comes while that of the scene goes, and the other way round when the player leaves.</summary>
internal static class StoreMusic
{
    private const float Seconds = 0.7f, Loudness = 0.7f;

    private static float Quiet => BgmPlayer.bgmSound_begin_volume / Loudness;

    /// <summary>Also after the game has slept.</summary>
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
    public static void StepBack() => SetVolume(AssetControl.BGM_SHOP, Quiet);

    private static void Fade(string from, string to)
    {
        if (BgmPlayer.IsBgmSound && to.Length > 0)
            CoroutineTaskManager.AddTask(FadeSteps(from, to));
    }

    private static IEnumerator FadeSteps(string from, string to)
    {
        BgmPlayer.Play(to, loop: true, volume: 0, isStreaming: true, useBaseFolder: true, isPreview: false);
        double began = Clock.RealTime;
        for (float share = 0; share < 1;)
        {
            yield return Until.NextFrame;
            share = Elapsed.RealTime(began, Seconds);
            // A scene that has come meanwhile plays its own.
            if (!BgmPlayer.IsPlaying(to))
                yield break;
            SetVolume(to, VoiceControl.isVoicePlaying ? Quiet : share);
            SetVolume(from, 1 - share);
        }
        BgmPlayer.Stop(from);
    }

    private static void SetVolume(string name, float share)
    {
        if (BgmPlayer.FindIndex(name) is >= 0 and var index)
            MiniAudioCS.SetVolume(BgmPlayer.BgmList![index].PlayId, Loudness * share);
    }
}
