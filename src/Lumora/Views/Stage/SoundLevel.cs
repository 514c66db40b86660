namespace Lumora;

/// <summary>How loud it is for lights that dance: 1 is as loud as it was lately, so that quiet music moves them too.</summary>
internal struct SoundLevel
{
    private const float FallSeconds = 0.3f, MemorySeconds = 15, Silence = 0.05f;

    private float loudest, level;

    /// <summary>To be asked once for each picture. Up at once, down in a while; with low graphics quality it is always 0.</summary>
    public float Next()
    {
        float heard = MiniAudioCS.Loudness;
        loudest = Math.Max(Math.Max(heard, Silence), loudest * (1 - Clock.RealDelta / MemorySeconds));
        return level = Setting.IsLowQuality ? 0 : Math.Max(heard / loudest, level - Clock.RealDelta / FallSeconds);
    }
}
