namespace Lumora;

/// <summary>
/// Draws the kit and turns the fingers that no canvas has taken into messages to its objects: "OnPress", "OnDrag",
/// "OnClick", "OnDrop", "OnSelect", "OnKey" and "OnInput".
/// </summary>
public sealed partial class UICamera : ScreenLayer
{
    private static readonly List<UICamera> Cameras = [];

    /// <summary>Half the height of what it shows, in the kit's world space.</summary>
    public float orthographicSize = 1;

    /// <summary>The layers that it draws, one bit for each.</summary>
    public int cullingMask = -1;

    /// <summary>The layers whose objects get messages.</summary>
    public int eventReceiverMask = -1;

    /// <summary>The running cameras, front-most first.</summary>
    public static IReadOnlyList<UICamera> List => Cameras;

    /// <summary>The one that reads the input for all.</summary>
    public static UICamera? eventHandler => Cameras.Count > 0 ? Cameras[0] : null;

    /// <summary>Pixels of the screen for one unit of world space.</summary>
    private float Scale => ScreenInfo.Height / 2f / orthographicSize;

    public static UICamera? FindCameraForLayer(int layer)
    {
        foreach (UICamera camera in Cameras)
            if ((camera.cullingMask & 1 << layer) != 0)
                return camera;
        return null;
    }

    /// <summary>From pixels of the screen, counted from its lower left corner, to the kit's world space.</summary>
    public Vector2 ScreenToWorldPoint(Vector2 screen) => ScreenInfo.ToWorld(screen) / Scale + Node.WorldPosition.xy();

    public Vector2 WorldToScreenPoint(Vector2 world) => ScreenInfo.FromWorld((world - Node.WorldPosition.xy()) * Scale);

    protected override void Draw(Painter painter)
    {
        Matrix4x4 toScreen = Matrix4x4.CreateTranslation(-Node.WorldPosition) * Matrix4x4.CreateScale(Scale);
        UIDrawCall.DrawAll(painter, cullingMask, toScreen);
    }

    protected override void OnEnable()
    {
        Cameras.Add(this);
        Cameras.Sort(CompareFunc);
    }

    protected override void OnDisable() => Cameras.Remove(this);

    protected override void OnDestroy()
    {
        if (Cameras.Count == 0)
            Close();
    }

    /// <summary>Cameras that draw last come first.</summary>
    public static int CompareFunc(UICamera a, UICamera b) => b.Order.CompareTo(a.Order);
}
