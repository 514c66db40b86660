namespace Kiln;

/// <summary>Fades its object with everything below it, and can keep touches away from all of it.</summary>
public sealed class CanvasGroup : Component
{
    public float Alpha = 1f;

    /// <summary>Off: touches fall through as if nothing were there.</summary>
    public bool TakesTouches = true;

    /// <summary>Off: touches are taken, but the controls inside are switched off and look so.</summary>
    public bool Interactable = true;
}
