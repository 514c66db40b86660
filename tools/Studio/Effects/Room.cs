namespace Lumora.Studio;

/// <summary>A hall: eight delay lines that feed each other, behind four that smear the attack.</summary>
public sealed class Room
{
    private static readonly int[] Lengths = [1433, 1601, 1867, 2053, 2251, 2399, 2617, 2797];
    private static readonly int[] Smears = [142, 379, 107, 277];
    private const double Before = 0.016;

    /// <summary>How far each line sways, in samples: lines that stood still would answer each pitch from a side of its own.</summary>
    private const double Sway = 30;

    /// <summary>The hall's answer alone.</summary>
    /// <param name="seconds">Until a sound has died away.</param>
    public static Stereo Answer(Stereo sound, double seconds)
    {
        Stereo answer = new(sound.Length);
        DriftingDelay[] lines = [.. Lengths.Select(static (length, n) => new DriftingDelay(Swaying(length, 0.3 + 0.085 * n, 0.25 * n)))];
        float[][] smears = [.. Smears.Select(it => new float[it])];
        float[] keep = [.. Lengths.Select(it => (float)Math.Pow(0.001, it / (seconds * Stereo.Rate)))];
        Span<float> dull = stackalloc float[8], outs = stackalloc float[8];
        int before = (int)(Before * Stereo.Rate);
        Filter cut = default;
        cut.Set(220, 0.7);

        for (int i = before; i < sound.Length; i++)
        {
            float left = sound.Left[i - before], right = sound.Right[i - before];
            float side = 0.35f * (left - right);
            float middle = cut.High(0.5f * (left + right));
            for (int s = 0; s < 4; s++)
            {
                float[] smear = smears[s];
                int at = i % smear.Length;
                float old = smear[at];
                float now = middle + 0.65f * old;
                smear[at] = now;
                middle = old - 0.65f * now;
            }

            float sum = 0;
            for (int n = 0; n < 8; n++)
            {
                // Air and curtains take the treble first.
                dull[n] += 0.55f * (lines[n].Read() - dull[n]);
                outs[n] = dull[n] * keep[n];
                sum += outs[n];
            }
            sum *= 0.25f;
            for (int n = 0; n < 8; n++)
                lines[n].Write(middle + (n % 2 == 0 ? side : -side) + outs[n] - sum);
            answer.Left[i] = 0.5f * (outs[0] - outs[2] + outs[4] - outs[6] + 0.4f * outs[1]);
            answer.Right[i] = 0.5f * (outs[1] - outs[3] + outs[5] - outs[7] + 0.4f * outs[0]);
        }
        return answer;
    }

    /// <param name="pace">In turns a second.</param>
    /// <param name="phase">In turns.</param>
    private static Func<double, double> Swaying(int length, double pace, double phase) => time => length + Sway * WaveTable.SineAt(phase + pace * time);
}
