namespace Lumora.Studio;

/// <summary>A plucked string: a burst of noise that runs round in a loop as long as one turn of the tone and loses its edge.</summary>
public sealed class StringOscillator : Oscillator
{
    private readonly float[] loop = new float[4096];
    private readonly double damping;
    private readonly double keep;
    private int write;
    private float last;
    private float outLast;

    public StringOscillator(Layer layer, double hertz, double velocity, Random random)
    {
        int turn = Math.Clamp((int)(Stereo.Rate / hertz), 8, loop.Length - 4);
        // A harder pluck is a brighter one.
        double bright = Math.Clamp(layer.Bright * (0.5 + 0.6 * velocity), 0.02, 0.98);
        double smooth = 1 - bright;
        float soft = 0;
        for (int i = 0; i < turn; i++)
        {
            soft += (float)((random.NextDouble() * 2 - 1 - soft) * (1 - 0.9 * smooth));
            loop[i] = soft;
        }
        // Plucked near the bridge: the burst minus itself an eighth of the string later.
        float[] burst = loop[..turn];
        float sum = 0;
        for (int i = 0; i < turn; i++)
        {
            loop[i] = burst[i] - 0.9f * burst[(i + turn / 8) % turn];
            sum += loop[i] * loop[i];
        }
        float gain = 0.35f / MathF.Sqrt(sum / turn + 1e-9f);
        for (int i = 0; i < turn; i++)
            loop[i] *= gain;
        write = turn;
        damping = 0.5 * smooth * Math.Min(1, 500 / hertz);
        keep = Math.Pow(0.001, 1 / (hertz * layer.Ring));
    }

    public override bool IsMono => true;

    public override void Fill(Span<float> left, Span<float> right, double hertz)
    {
        // The smoothing holds the tone back by a part of a sample.
        double delay = Math.Clamp(Stereo.Rate / hertz - damping, 4, loop.Length - 4);
        int whole = (int)delay;
        float part = (float)(delay - whole);
        for (int i = 0; i < left.Length; i++)
        {
            int at = write - whole;
            float now = loop[at & 4095] + part * (loop[(at - 1) & 4095] - loop[at & 4095]);
            float next = (float)(keep * (now + damping * (last - now)));
            last = now;
            loop[write++ & 4095] = next;
            left[i] = right[i] = now - outLast * 0.02f;
            outLast = now;
        }
        write &= 4095;
    }
}
