namespace Lumora;

/// <summary>
/// Lanes that run from one vanishing point at the top to a line at the bottom. Points on them are found by the way
/// travelled, 0 at the top and 1 at the bottom.
/// </summary>
public class Perspective2dSettings : Component
{
    /// <summary>Height of the vanishing point.</summary>
    public float Top;

    /// <summary>Height of the bottom line; 0 leaves the geometry empty.</summary>
    public float Bottom;

    /// <summary>Angle between the bottom line and the outermost lane line.</summary>
    public float Degree;

    /// <summary>Number of lane lines, one more than there are lanes.</summary>
    public int Count;

    /// <summary>Exponent that makes things speed up as they come closer.</summary>
    public float Acceleration = 1f;

    /// <summary>Spreads an odd number of lines evenly too.</summary>
    public bool IsDivide;

    public int CenCount => BottomCenPos.Length;

    /// <summary>From the middle to the edge of the bottom line.</summary>
    public float HalfWidth { get; private set; }

    public Vector2 TopPos { get; private set; }
    public Vector2[] BottomPos { get; private set; } = [];
    public Vector2[] BottomCenPos { get; private set; } = [];

    protected override void Awake() => Reset();

    /// <summary>Works the points out from the fields.</summary>
    public void Reset()
    {
        BottomPos = BottomCenPos = [];
        if (Bottom == 0f || Count <= 0 || Degree is not (> 0f and < 90f))
            return;
        TopPos = new(0f, Top);
        HalfWidth = (Top - Bottom) / MathF.Tan(float.DegreesToRadians(Degree));
        int half = Count / 2, odd = Count % 2;
        float inset = HalfWidth / (half + odd) * 0.5f;
        float[] x = new float[Count];
        if (IsDivide && Count >= 2)
            for (int i = 0; i < Count; i++)
                x[i] = float.Lerp(inset - HalfWidth, HalfWidth - inset, (float)i / (Count - 1));
        else
            for (int i = 0; i < half; i++)
            {
                x[i] = inset - HalfWidth * (1f - (float)i / half);
                x[half + odd + i] = HalfWidth * (i + 1) / half - inset;
            }
        BottomPos = Array.ConvertAll(x, it => new Vector2(it, Bottom));
        BottomCenPos = new Vector2[Count - 1];
        for (int i = 0; i < BottomCenPos.Length; i++)
            BottomCenPos[i] = new((x[i] + x[i + 1]) / 2f, Bottom);
    }

    /// <summary>Nothing lies above the vanishing point, so that a way below 0 counts as 0.</summary>
    public float ToAcceleration(float y01) => MathF.Pow(MathF.Max(y01, 0f), Acceleration);

    public Vector2 SampleTopToBottom(int index, float y01) => TopPos + (BottomPos[index] - TopPos) * y01;

    public Vector2 SampleBottomToTop(int index, float y01) => SampleTopToBottom(index, 1f - y01);

    public Vector2 SampleTopToBottomCen(int index, float y01) => TopPos + (BottomCenPos[index] - TopPos) * y01;

    public Vector2 SampleBottomCenToTop(int index, float y01) => SampleTopToBottomCen(index, 1f - y01);
}
