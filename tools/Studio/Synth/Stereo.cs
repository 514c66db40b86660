namespace Lumora.Studio;

/// <summary>Two channels of sound at <see cref="Rate"/> samples a second.</summary>
public sealed class Stereo(int length)
{
    public const int Rate = 48000;

    public float[] Left { get; } = new float[length];
    public float[] Right { get; } = new float[length];
    public int Length => Left.Length;

    public void Clear()
    {
        Array.Clear(Left);
        Array.Clear(Right);
    }

    public void Add(Stereo other, float gain = 1)
    {
        for (int i = 0; i < Math.Min(Length, other.Length); i++)
        {
            Left[i] += other.Left[i] * gain;
            Right[i] += other.Right[i] * gain;
        }
    }

    public void Scale(float gain)
    {
        for (int i = 0; i < Length; i++)
        {
            Left[i] *= gain;
            Right[i] *= gain;
        }
    }

    public Stereo Part(int start, int length)
    {
        Stereo part = new(length);
        Array.Copy(Left, start, part.Left, 0, length);
        Array.Copy(Right, start, part.Right, 0, length);
        return part;
    }

    public float Peak()
    {
        float peak = 0;
        for (int i = 0; i < Length; i++)
            peak = Math.Max(peak, Math.Max(Math.Abs(Left[i]), Math.Abs(Right[i])));
        return peak;
    }

    public static float FromDecibels(double decibels) => (float)Math.Pow(10, decibels / 20);
}
