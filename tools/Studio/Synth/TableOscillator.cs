namespace Lumora.Studio;

/// <summary>Waves from tables: any number of voices beside each other, with frequency modulation when the layer has it.</summary>
public sealed class TableOscillator : Oscillator
{
    // The partials of a struck plate.
    private static readonly double[] Plate = [2, 3, 4.16, 5.43, 6.79, 8.21];

    private readonly Layer layer;
    private readonly WaveTable table;
    private readonly double[] ratios;
    private readonly double[] phases;
    private readonly float[] lefts;
    private readonly float[] rights;
    private double modulator;
    private double depth;

    public TableOscillator(Layer layer, Random random)
    {
        this.layer = layer;
        table = layer.Wave switch
        {
            Wave.Sine => WaveTable.Sine,
            Wave.Triangle => WaveTable.Triangle,
            Wave.Saw => WaveTable.Saw,
            _ => WaveTable.Square,
        };
        int voices = layer.Wave == Wave.Metal ? Plate.Length : layer.Voices;
        ratios = new double[voices];
        phases = new double[voices];
        lefts = new float[voices];
        rights = new float[voices];
        depth = layer.FmDepth;
        for (int i = 0; i < voices; i++)
        {
            double place = voices == 1 ? 0 : 2.0 * i / (voices - 1) - 1;
            ratios[i] = layer.Wave == Wave.Metal ? Plate[i] : Math.Pow(2, place * layer.Detune / 2400);
            phases[i] = voices == 1 ? 0 : random.NextDouble();
            // Neighbours in pitch stand on opposite sides.
            double pan = place * layer.Width * (i % 2 == 0 ? 1 : -1);
            double share = Math.Sqrt(1.0 / voices);
            lefts[i] = (float)(share * Math.Sqrt(1 - pan));
            rights[i] = (float)(share * Math.Sqrt(1 + pan));
        }
    }

    public override void Fill(Span<float> left, Span<float> right, double hertz)
    {
        left.Clear();
        right.Clear();
        for (int v = 0; v < ratios.Length; v++)
        {
            double step = hertz * ratios[v] / Stereo.Rate;
            float[] turn = table.For(hertz * ratios[v]);
            double phase = phases[v];
            float toLeft = lefts[v], toRight = rights[v];
            if (layer.FmDepth > 0)
            {
                phase = FillModulated(left, right, turn, phase, step, toLeft, toRight);
            }
            else
            {
                for (int i = 0; i < left.Length; i++)
                {
                    float value = WaveTable.Read(turn, phase);
                    left[i] += value * toLeft;
                    right[i] += value * toRight;
                    phase += step;
                    if (phase >= 1)
                        phase -= Math.Floor(phase);
                }
            }
            phases[v] = phase;
        }
    }

    private double FillModulated(Span<float> left, Span<float> right, float[] turn, double phase, double step, float toLeft, float toRight)
    {
        double fade = Math.Exp(-4.6 / (layer.FmFade * Stereo.Rate));
        for (int i = 0; i < left.Length; i++)
        {
            double bent = phase + depth * WaveTable.SineAt(modulator) / (2 * Math.PI);
            float value = WaveTable.Read(turn, bent - Math.Floor(bent));
            left[i] += value * toLeft;
            right[i] += value * toRight;
            phase += step;
            phase -= Math.Floor(phase);
            modulator += step * layer.FmRatio;
            depth *= fade;
        }
        modulator -= Math.Floor(modulator);
        return phase;
    }
}
