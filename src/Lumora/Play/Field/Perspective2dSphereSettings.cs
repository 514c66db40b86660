/*
 * Turns sectors given in degrees into radians and points on a circle, ready for lookup. Awake runs
 * Reset, which passes each sector to Complete, with a centre angle found by LerpDegree or set
 * directly. The derived values are stored, so after a change to Center, Radius or a sector's
 * angles they stay as they were until Reset runs again.
 */
namespace Lumora;

/// <summary>A circle and the sectors of it in which particles may start. Angles grow counter-clockwise.</summary>
public class Perspective2dSphereSettings : Component
{
    /// <summary>A sector, from start to end.</summary>
    public class DegreeInfo : Component
    {
        public float DegreeStart;
        public float DegreeEnd;

        public float DegreeCenter { get; internal set; }
        public float ThetaStart { get; internal set; }
        public float ThetaEnd { get; internal set; }
        public float ThetaCenter { get; internal set; }
        public Vector2 PosStart { get; internal set; }
        public Vector2 PosEnd { get; internal set; }
        public Vector2 PosCenter { get; internal set; }
    }

    public Vector2 Center;
    public float Radius;
    public DegreeInfo[] Degrees = [];

    protected override void Awake() => Reset();

    /// <summary>Completes the sectors; without any the whole circle is one.</summary>
    public void Reset()
    {
        if (Degrees.Length == 0)
        {
            // This sector stays in Degrees, so a later Reset takes the other branch and
            // interpolates its centre.
            Degrees = [new() { DegreeStart = 0f, DegreeEnd = 359.99f }];
            Complete(Degrees[0], 180f);
        }
        else
            foreach (DegreeInfo sector in Degrees)
                Complete(sector, LerpDegree(sector.DegreeStart, sector.DegreeEnd, 0.5f));
    }

    /// <summary>The same angle from 0 up to 360.</summary>
    public static float NormalizeDegree(float degree)
    {
        // The remainder keeps the sign of the input: -30 stays -30 and becomes 330 below, while
        // 725 becomes 5.
        degree %= 360f;
        return degree < 0f ? degree + 360f : degree;
    }

    /// <summary>Always turns counter-clockwise.</summary>
    public static float LerpDegree(float from, float to, float t)
    {
        from = NormalizeDegree(from);
        to = NormalizeDegree(to);
        // An end not above the start lies one turn further on: 350 to 10 at 0.5 gives 350 + 20 *
        // 0.5 = 360, normalized to 0. Equal angles thus span a full turn.
        return from < to ? from + (to - from) * t : NormalizeDegree(from + (to + 360f - from) * t);
    }

    public static Vector2 RadToDirection(float theta) => new(MathF.Cos(theta), MathF.Sin(theta));

    public static Vector2 DegreeToDirection(float degree) => RadToDirection(float.DegreesToRadians(degree));

    public Vector2 RadToPos(float theta) => Center + RadToDirection(theta) * Radius;

    public Vector2 DegreeToPos(float degree) => RadToPos(float.DegreesToRadians(degree));

    public Vector2 LerpDegreePos(float from, float to, float t) => DegreeToPos(LerpDegree(from, to, t));

    private void Complete(DegreeInfo sector, float center)
    {
        sector.DegreeCenter = center;
        // Start and end are converted as entered, without normalizing, so a sector from 350 to 10
        // has ThetaEnd below ThetaStart.
        sector.ThetaStart = float.DegreesToRadians(sector.DegreeStart);
        sector.ThetaEnd = float.DegreesToRadians(sector.DegreeEnd);
        sector.ThetaCenter = float.DegreesToRadians(center);
        sector.PosStart = RadToPos(sector.ThetaStart);
        sector.PosEnd = RadToPos(sector.ThetaEnd);
        sector.PosCenter = RadToPos(sector.ThetaCenter);
    }
}
