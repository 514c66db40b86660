namespace Lumora;

/// <summary>Takes particles out of sight while the group before them has faded out.</summary>
public sealed class PresentButtonHideHelper : Component
{
    public CanvasGroup parentCanvasGroup = null!;
    public Node particles = null!;

    private bool isHidden;

    protected override void Update()
    {
        if (!parentCanvasGroup.IsAlive() || parentCanvasGroup.Alpha != (isHidden ? 1 : 0))
            return;
        isHidden = !isHidden;
        if (isHidden)
            particles.HideTransform();
        else
            particles.ShowTransform();
    }
}
