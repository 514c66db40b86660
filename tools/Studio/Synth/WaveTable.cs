namespace Lumora.Studio;

/// <summary>One turn of a wave in versions for every pitch, each with only those harmonics that fit below hearing's end.</summary>
public sealed class WaveTable
{
    /// <summary>One turn in the phases that waves are read with.</summary>
    public const double Turn = 4294967296.0;

    private const int Size = 4096;
    private const double Top = 20000;
    private const double Lowest = 20;
    private const int TablesAnOctave = 3;

    private static readonly float[] SineTurn = [.. Enumerable.Range(0, Size).Select(i => (float)Math.Sin(2 * Math.PI * i / Size))];

    private readonly float[][] turns;

    private WaveTable(Func<int, double> harmonic)
    {
        turns = new float[TablesAnOctave * 10 + 1][];
        for (int i = 0; i < turns.Length; i++)
        {
            double highestTone = Lowest * Math.Pow(2, (i + 1.0) / TablesAnOctave);
            int count = Math.Clamp((int)(Top / highestTone), 1, Size / 4);
            float[] turn = turns[i] = new float[Size + 1];
            for (int n = 1; n <= count; n++)
            {
                // The last harmonics fade, so that the wave doesn't ring at its corners.
                float share = (float)(harmonic(n) * Math.Pow(Math.Cos(0.5 * Math.PI * (n - 1) / count), 0.5));
                if (share == 0)
                    continue;
                for (int k = 0; k < Size; k++)
                    turn[k] += share * SineTurn[n * k & Size - 1];
            }
            turn[Size] = turn[0];
        }
    }

    public static WaveTable Sine { get; } = new(n => n == 1 ? 1 : 0);
    public static WaveTable Triangle { get; } = new(n => n % 2 == 0 ? 0 : (n % 4 == 1 ? 1 : -1) * 0.81 / (n * n));
    public static WaveTable Saw { get; } = new(n => 0.64 / n);
    public static WaveTable Square { get; } = new(n => n % 2 == 0 ? 0 : 1.0 / n);

    public float[] For(double hertz) =>
        turns[Math.Clamp((int)Math.Floor(Math.Log2(Math.Max(hertz, 1) / Lowest) * TablesAnOctave), 0, turns.Length - 1)];

    /// <param name="phase">A whole turn is <see cref="Turn"/>, so phases wrap by themselves.</param>
    public static float Read(float[] turn, uint phase)
    {
        int index = (int)(phase >> 20);
        float from = turn[index];
        return from + (phase & 0xFFFFF) * (1 / 1048576f) * (turn[index + 1] - from);
    }

    public static float SineAt(uint phase) => Read(SineWithEnd, phase);

    /// <summary>A sine for any phase, counted in turns.</summary>
    public static float SineAt(double turns) => Read(SineWithEnd, (uint)(long)((turns - Math.Floor(turns)) * (Turn - 1)));

    private static readonly float[] SineWithEnd = [.. SineTurn, 0];
}
