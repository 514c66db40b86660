namespace Lumora;

/// <summary>Slides one element while another turns: all the way from one quarter turn about the upright axis to the opposite one.</summary>
public sealed class MoveFromRotate : View
{
    public Node targetA = null!;
    public CanvasNode targetB = null!;

    /// <summary>Place of the second at 90 degrees, and at 270.</summary>
    public float minValue = -50, maxValue = 50;

    protected override void Update()
    {
        if (!targetA.IsAlive() || !targetB.IsAlive())
            return;
        // Seen from the front, sine and cosine of the turn.
        Vector3 ahead = Vector3.Transform(Vector3.UnitZ, targetA.WorldRotation);
        if (ahead.Z < 0)
            return;
        float share = 0.5f - MathF.Atan2(ahead.X, ahead.Z) / MathF.PI;
        targetB.SetAnchoredPositionX(minValue + (maxValue - minValue) * share);
    }
}
