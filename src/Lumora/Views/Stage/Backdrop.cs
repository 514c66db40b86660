namespace Lumora;

/// <summary>On a scene's root: says which stage stands behind the scene.</summary>
public sealed class Backdrop : Component
{
    /// <summary>Path of a layout.</summary>
    public string Stage = "";

    protected override void Awake() => StageLayer.Instance?.Show(Stage);
}
