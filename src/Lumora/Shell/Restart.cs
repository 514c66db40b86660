namespace com.vexmoor.project.app;

/// <summary>
/// Starts the whole game anew without ending the program: the only object of the scene "Restart" closes all
/// controls, then loads the boot scene again.
/// </summary>
public sealed class Restart : Component
{
    private const int BootFrame = 9, TidyFrame = 19, LastFrame = 29;

    private static Restart? instance;

    [NotInLayout] private SceneObject? MainObj;
    private bool isAskedAgain;

    public static bool IsRestarting { get; private set; }

    /// <summary>How often the game was started anew.</summary>
    public static int Generation { get; private set; }

    public int FrameCount { get; private set; }

    public static void Open()
    {
        if (IsRestarting)
        {
            // The new game asks for it: that must not be lost, and not cut the running restart short either.
            if (instance is { FrameCount: > BootFrame })
                instance.isAskedAgain = true;
            return;
        }
        IsRestarting = true;
        Scenes.Load("Restart");
    }

    public static void Complete()
    {
        IsRestarting = false;
        Generation++;
    }

    protected override void Awake()
    {
        instance = this;
        Object.Keep();
        MainObj = Startup.Instance?.Object;
    }

    protected override void Start()
    {
        SystemControl.Close();
        MainObj?.Destroy();
    }

    protected override void Update()
    {
        switch (FrameCount++)
        {
            case BootFrame:
                Scenes.Load(0);
                GC.Collect();
                break;
            case TidyFrame:
                GC.Collect();
                break;
            case LastFrame:
                Object.Destroy();
                GC.Collect();
                Complete();
                if (isAskedAgain)
                    SystemControl.Reset();
                break;
        }
    }

    protected override void OnDestroy()
    {
        if (instance == this)
            instance = null;
        // Torn down in the middle, by the end of the program or of a test.
        if (FrameCount <= LastFrame)
            IsRestarting = false;
    }
}
