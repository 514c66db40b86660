namespace Vexmoor;

/// <summary>Says how the sections below it open and fold.</summary>
public sealed class Accordion : Component
{
    public enum TRANSITION
    {
        Instant,
        Tween,
    }

    public TRANSITION transition = TRANSITION.Tween;
    public float transitionDuration = 0.3f;
}
