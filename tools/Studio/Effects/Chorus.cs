namespace Lumora.Studio;

/// <summary>Two copies that drift in time, one for each side.</summary>
public static class Chorus
{
    private const int Memory = 2048;

    public static void Apply(Stereo sound, double amount)
    {
        Apply(sound.Left, amount, 0);
        Apply(sound.Right, amount, 0.31);
    }

    private static void Apply(float[] side, double amount, double phase)
    {
        float[] memory = new float[Memory];
        float wet = (float)amount * 0.7f;
        double delay = 0, delayStep = 0;
        for (int i = 0; i < side.Length; i++)
        {
            if (i % 64 == 0)
            {
                double time = i / (double)Stereo.Rate;
                double next = Stereo.Rate * (0.011 + 0.0024 * WaveTable.SineAt(phase + time * 0.63) + 0.0009 * WaveTable.SineAt(phase + time * 1.71));
                if (i == 0)
                    delay = next;
                delayStep = (next - delay) / 64;
            }
            delay += delayStep;
            memory[i & Memory - 1] = side[i];
            int whole = (int)delay;
            float part = (float)(delay - whole);
            float near = memory[i - whole & Memory - 1], far = memory[i - whole - 1 & Memory - 1];
            side[i] = side[i] * (1 - 0.3f * wet) + wet * (near + part * (far - near));
        }
    }
}
