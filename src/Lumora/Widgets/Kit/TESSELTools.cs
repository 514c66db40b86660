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

    /// <summary>A copy of a template below another object, on its layer.</summary>
    public static SceneObject AddChild(SceneObject parent, SceneObject prefab)
    {
        SceneObject copy = prefab.Clone(parent.Node);
        (copy.Node.LocalPosition, copy.Node.LocalRotation, copy.Node.LocalScale) = (Vector3.Zero, Quaternion.Identity, Vector3.One);
        SetLayer(copy, parent.Layer);
        return copy;
    }

    /// <summary>Puts an object and everything below it on a layer.</summary>
    public static void SetLayer(SceneObject go, int layer)
    {
        go.Layer = layer;
        foreach (Node child in go.Node.Children)
            SetLayer(child.Object, layer);
    }

    public static void SetActiveChildren(SceneObject go, bool state)
    {
        foreach (Node child in go.Node.Children)
            child.Object.SetActive(state);
    }

    /// <summary>The one is the other or stands somewhere below it.</summary>
    public static bool IsChild(Node parent, Node? child)
    {
        while (child is not null && child != parent)
            child = child.Parent;
        return child is not null;
    }

    /// <summary>Sends a message to everything below every root.</summary>
    public static void Broadcast(string funcName, object? param = null) => UIRoot.Broadcast(funcName, param);

    /// <summary>Takes an object out of the tree now and away at the end of the frame.</summary>
    public static void Destroy(EngineObject? obj)
    {
        if (!obj.IsAlive())
            return;
        (obj as SceneObject)?.Node.SetParent(null);
        World.DestroyLater(obj);
    }

    public static void DestroyImmediate(EngineObject? obj) => World.DestroyLater(obj);

    /// <summary>Any whole number from one to the other, both among them.</summary>
    public static int RandomRange(int min, int max) => Engine.Random.Next(min, max + 1);

    /// <summary>Reads six hexadecimal digits, two each for red, green and blue.</summary>
    public static Color ParseColor(string text, int offset) => KilnExtension.ToColor32(text.Substring(offset, 6) + "FF");

    public static string EncodeColor(Color c) => TESSELMath.DecimalToHex24(TESSELMath.ColorToInt(c) >> 8);

    /// <summary>The object's path for messages, in quotation marks.</summary>
    public static string GetHierarchy(SceneObject obj) => $"\"{obj.GetHirarchyPath()}\"";
}
