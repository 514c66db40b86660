namespace Lumora;

/// <summary>Looks objects up, makes them and takes them away, for all of the kit.</summary>
public static partial class TESSELTools
{
    /// <summary>Every active component of that kind.</summary>
    public static List<T> FindActive<T>() where T : class => World.All<T>();

    /// <summary>The component on the object or on the nearest parent that has one.</summary>
    public static T? FindInParents<T>(SceneObject? go) where T : class => go?.GetInParents<T>();

    public static UICamera? FindCameraForLayer(int layer) => UICamera.FindCameraForLayer(layer);

    public static bool GetActive(SceneObject? go) => go is { IsDestroyed: false, ActiveInHierarchy: true };

    public static void SetActive(SceneObject go, bool state) => go.SetActive(state);

    public static void SetActiveSelf(SceneObject go, bool state) => go.SetActive(state);

    /// <summary>A new object below another one, on its layer.</summary>
    public static SceneObject AddChild(SceneObject parent) => new("Object", parent.Node) { Layer = parent.Layer };

    /// <summary>Takes an object out of the tree now and away at the end of the frame.</summary>
    public static void Destroy(EngineObject? obj)
    {
        if (!obj.IsAlive())
            return;
        (obj as SceneObject)?.Node.SetParent(null);
        World.DestroyLater(obj);
    }

    public static void DestroyImmediate(EngineObject? obj) => World.DestroyLater(obj);

    /// <summary>The object's path for messages, in quotation marks.</summary>
    public static string GetHierarchy(SceneObject obj) => $"\"{obj.GetHirarchyPath()}\"";
}
