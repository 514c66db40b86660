namespace Vexmoor;

/// <summary>Base of what follows the shape of the screen. The logical screen never changes its own.</summary>
public class EditorResolutionChecker : Component
{
    public virtual void OnScreenChanged() { }
}
