namespace com.vexmoor.project.app;

/// <summary>A component of which only the first may live; it outlasts the scenes, and a second one takes its whole object away.</summary>
public abstract class SingletonActor<T> : Component where T : Component
{
    private static T? instance;

    public static T? Instance => instance.IsAlive() ? instance : instance = World.First<T>();

    protected override void Awake()
    {
        if (Instance == this)
            Object.Keep();
        else
            Object.Destroy();
    }
    protected override void OnDestroy()
    {
        if (instance == this)
            instance = null;
    }
}
