/*
 * Sums one or more voices that read a wave table at slightly different speeds and places in the
 * stereo picture. The constructor fixes each voice's pitch ratio, starting phase and side gains;
 * Fill then adds voice after voice into the cleared block. Phases, modulator and depth live on
 * between calls, so blocks must be filled in order and join without a click.
 */
namespace Lumora.Studio;

/// <summary>Waves from tables: any number of voices beside each other, with frequency modulation when the layer has it.</summary>
public sealed class TableOscillator : Oscillator
{
    // The partials of a struck plate.
    private static readonly double[] Plate = [2, 3, 4.16, 5.43, 6.79, 8.21];

    private readonly Layer layer;
    private readonly WaveTable table;
    private readonly double[] ratios;
    private readonly uint[] phases;
    private readonly float[] lefts;
    private readonly float[] rights;
    private uint modulator;
    private double depth;

    public TableOscillator(Layer layer, Random random)
    {
        this.layer = layer;
        // Metal has no table of its own and reads the square one, at the ratios of Plate.
        table = layer.Wave switch
        {
            Wave.Sine => WaveTable.Sine,
            Wave.Triangle => WaveTable.Triangle,
            Wave.Saw => WaveTable.Saw,
            _ => WaveTable.Square,
        };
        int voices = layer.Wave == Wave.Metal ? Plate.Length : layer.Voices;
        ratios = new double[voices];
        phases = new uint[voices];
        lefts = new float[voices];
        rights = new float[voices];
        depth = layer.FmDepth;
        for (int i = 0; i < voices; i++)
        {
            // Spreads the voices evenly from -1 to 1; a lone voice stands at 0, as the division
            // would fail.
            double place = voices == 1 ? 0 : 2.0 * i / (voices - 1) - 1;
            // Detune is the distance in cents between the outermost voices: 20 puts them 10 below
            // and 10 above the tone.
            ratios[i] = layer.Wave == Wave.Metal ? Plate[i] : Math.Pow(2, place * layer.Detune / 2400);
            // Several voices start at random places so that they don't begin in step; a lone one
            // starts at 0.
            phases[i] = voices == 1 ? 0 : (uint)random.NextInt64(uint.MaxValue);
            // Neighbours in pitch stand on opposite sides, and those as far above as below the tone, too.
            double pan = place * layer.Width * (Math.Min(i, voices - 1 - i) % 2 == 0 ? 1 : -1);
            // Voices out of step add up in power, so four at 0.5 each are about as loud as one at
            // 1.
            double share = Math.Sqrt(1.0 / voices);
            lefts[i] = (float)(share * Math.Sqrt(1 - pan));
            rights[i] = (float)(share * Math.Sqrt(1 + pan));
        }
    }

    public override bool IsMono => ratios.Length == 1 || layer.Width == 0;

    public override void Fill(Span<float> left, Span<float> right, double hertz)
    {
        left.Clear();
        right.Clear();
        for (int v = 0; v < ratios.Length; v++)
        {
            // The share of a turn in each sample, on the scale of a full uint: 480 Hz is a
            // hundredth of a turn. Running over the end is the wrap to the next turn.
            uint step = (uint)(hertz * ratios[v] / Stereo.Rate * WaveTable.Turn);
            // Chosen by the voice's own pitch, so that a high one gets a table with fewer
            // harmonics.
            float[] turn = table.For(hertz * ratios[v]);
            if (layer.FmDepth > 0)
                FillModulated(left, right, turn, ref phases[v], step, lefts[v], rights[v]);
            else
                Fill(left, right, turn, ref phases[v], step, lefts[v], rights[v]);
        }
    }

    private static void Fill(Span<float> left, Span<float> right, float[] turn, ref uint phase, uint step, float toLeft, float toRight)
    {
        uint at = phase;
        for (int i = 0; i < left.Length && i < right.Length; i++)
        {
            float value = WaveTable.Read(turn, at);
            left[i] += value * toLeft;
            right[i] += value * toRight;
            at += step;
        }
        phase = at;
    }

    private void FillModulated(Span<float> left, Span<float> right, float[] turn, ref uint phase, uint step, float toLeft, float toRight)
    {
        // The factor for each step that leaves 1 % of the depth after FmFade * Rate steps.
        double fade = Math.Exp(-4.6 / (layer.FmFade * Stereo.Rate));
        uint modulatorStep = (uint)(step * layer.FmRatio);
        for (int i = 0; i < left.Length; i++)
        {
            double shift = depth * WaveTable.SineAt(modulator) / (2 * Math.PI);
            // Going through long makes a negative shift wrap: -0.25 of a turn becomes 0.75.
            float value = WaveTable.Read(turn, phase + (uint)(long)(shift * WaveTable.Turn));
            left[i] += value * toLeft;
            right[i] += value * toRight;
            phase += step;
            modulator += modulatorStep;
            depth *= fade;
        }
    }
}
