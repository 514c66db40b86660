namespace Lumora;

/// <summary>How loud it is for lights that dance: 1 is as loud as it was lately, so that quiet music moves them too.</summary>
internal struct SoundLevel
{
    private const float FallSeconds = 0.3f, MemorySeconds = 15, Silence = 0.05f;

    private double last;
    private float loudest, level;

    /// <summary>Up at once, down in a while; with low graphics quality it is always 0.</summary>
    /// <param name="time">That of the lights: while it stands still, so does the level.</param>
    public float At(double time)
    {
        float heard = MiniAudioCS.Loudness, passed = (float)(time - last);
        if (passed == 0)
            return level;
        last = time;
        loudest = Math.Max(Math.Max(heard, Silence), loudest * (1 - passed / MemorySeconds));
        return level = Setting.IsLowQuality ? 0 : Math.Max(heard / loudest, level - passed / FallSeconds);
    }
}
