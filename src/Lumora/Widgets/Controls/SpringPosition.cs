/*
 * Moves a node towards its target in each Update until the rest of the way is within a threshold,
 * then sets it exactly there, switches itself off and reports.
 */
namespace Lumora;

/// <summary>Pulls its object to a place, the slower the nearer it is.</summary>
public class SpringPosition : IgnoreTimeScale
{
    public Vector3 target;
    public float strength = 10;
    public bool worldSpace;
    public bool ignoreTimeScale;
    [LayoutField(Optional = true)] public SceneObject? eventReceiver;

    /// <summary>A message to the receiver.</summary>
    public string callWhenFinished = "";
    public Action<SpringPosition>? onFinished;

    /// <summary>So near counts as there.</summary>
    private float threshold;

    /// <summary>
    /// Takes over a spring that is already on the object and drops its onFinished, so a listener
    /// has to be set on the returned spring.
    /// </summary>
    public static SpringPosition Begin(SceneObject go, Vector3 pos, float strength)
    {
        SpringPosition spring = go.GetOrAdd<SpringPosition>();
        (spring.target, spring.strength, spring.onFinished) = (pos, strength, null);
        // A running spring keeps its threshold; 0 makes Update measure it anew.
        if (!spring.Enabled)
            (spring.threshold, spring.Enabled) = (0, true);
        return spring;
    }

    protected override void Update()
    {
        float seconds = ignoreTimeScale ? UpdateRealTimeDelta() : Clock.Delta;
        // A way of 500 units gives 0.5. With no way to go it stays 0, and the spring finishes in
        // this same update.
        if (threshold == 0)
            threshold = Vector3.Distance(Place, target) * 0.001f;
        Place = TESSELMath.SpringLerp(Place, target, strength, seconds);
        if (Vector3.Distance(Place, target) > threshold)
            return;
        Place = target;
        // Comes before the callbacks, so that one of them can call Begin again without being
        // switched off afterwards.
        Enabled = false;
        onFinished?.Invoke(this);
        if (eventReceiver.IsAlive() && callWhenFinished != "")
            eventReceiver.SendMessage(callWhenFinished, this);
    }

    private Vector3 Place
    {
        get => worldSpace ? Node.WorldPosition : Node.LocalPosition;
        set
        {
            if (worldSpace)
                Node.WorldPosition = value;
            else
                Node.LocalPosition = value;
        }
    }
}
