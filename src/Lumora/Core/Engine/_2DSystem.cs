namespace Ext.Kiln3D;

/// <summary>The size in which the screens of the 2D interface are laid out. The first object that carries it speaks for all.</summary>
public sealed class _2DSystem : ManagedComponent
{
    private static _2DSystem? instance;

    public int manualWidth = 1136;
    public int manualHeight = 640;

    /// <summary>Fits the view again in every frame.</summary>
    public bool autoResize;

    public static bool AutoResize
    {
        get => instance.IsAlive() && instance.autoResize;
        set
        {
            if (instance.IsAlive())
                instance.autoResize = value;
        }
    }

    public static int ManialWidth => instance.IsAlive() ? instance.manualWidth : 0;

    public static int ManialHeight => instance.IsAlive() ? instance.manualHeight : 0;

    /// <summary>Half the height that is seen when the whole width is.</summary>
    public float OrthographicSize { get; private set; }

    /// <summary>The object's own flag; without an object there is nothing to switch.</summary>
    public static new bool Active
    {
        get => instance.IsAlive() && instance.IsActivate;
        set
        {
            if (instance.IsAlive())
                instance.Object.SetActive(value);
        }
    }

    /// <summary>Sets another size; 0 keeps the present one.</summary>
    public static void Resize(int width, int height)
    {
        if (instance.IsAlive())
            instance.DoResize(width, height);
    }

    protected override void Awake()
    {
        instance = this;
        DoResize(manualWidth, manualHeight);
    }

    protected override void Update()
    {
        if (autoResize)
            DoResize(0, 0);
    }

    protected override void OnDestroy()
    {
        if (instance == this)
            instance = null;
    }

    private void DoResize(int width, int height)
    {
        if (width != 0)
            manualWidth = width;
        if (height != 0)
            manualHeight = height;
        Vector2 screen = KilnExtension.ScreenSize;
        OrthographicSize = screen.Y * manualWidth / screen.X / 2;
    }
}
