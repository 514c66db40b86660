namespace Lumora;

/// <summary>
/// Stands on a camera that draws the kit and turns the fingers that no canvas has taken into messages to its objects:
/// "OnPress", "OnDrag", "OnClick", "OnDrop", "OnSelect", "OnKey" and "OnInput".
/// </summary>
public sealed partial class UICamera : Component
{
    private static readonly List<UICamera> Cameras = [];

    /// <summary>The layers whose objects get messages, one bit for each.</summary>
    public int eventReceiverMask = -1;

    /// <summary>The one that reads the input for all.</summary>
    public static UICamera? eventHandler => Cameras.Count > 0 ? Cameras[0] : null;

    public static Camera? mainCamera => eventHandler?.cachedCamera;

    public bool handlesEvents => eventHandler == this;

    /// <summary>The camera on the same object. The kit's world space reaches from -1 to 1 in height.</summary>
    public Camera cachedCamera { get; private set; } = null!;

    public static UICamera? FindCameraForLayer(int layer) => Cameras.Find(it => (it.cachedCamera.CullingMask & 1 << layer) != 0);

    protected override void Awake()
    {
        if (Object.Get<Camera>() is { } camera)
            cachedCamera = camera;
        else
            (cachedCamera = Object.Add<Camera>()).Size = 1;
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
    public static int CompareFunc(UICamera a, UICamera b) => b.cachedCamera.Order.CompareTo(a.cachedCamera.Order);
}
