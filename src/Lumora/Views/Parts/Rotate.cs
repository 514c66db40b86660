namespace Lumora;

/// <summary>Turns its object about the upright axis, once in 3.6 seconds.</summary>
public sealed class Rotate : Component
{
    private const float DegreesPerSecond = 100;

    private Quaternion start;
    private float angle;

    protected override void Start() => start = Node.WorldRotation;

    protected override void Update()
    {
        angle = (angle + Clock.Delta * DegreesPerSecond) % 360;
        Node.WorldRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, angle * (MathF.PI / 180)) * start;
    }
}
