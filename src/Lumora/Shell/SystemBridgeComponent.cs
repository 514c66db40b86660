namespace Lumora;

/// <summary>Opens the system bridge as soon as its object is there, before anything asks for the payload key.</summary>
public sealed class SystemBridgeComponent : Component
{
    protected override void Awake() => SystemBridgeCS.Open();

    protected override void OnDestroy() => SystemBridgeCS.Close();
}
