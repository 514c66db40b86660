namespace Ext.Kiln3D;

/// <summary>
/// Base of every screen element that the game shows and hides itself. Hiding moves the element out of sight and
/// keeps it active, so that nothing has to wake again when it comes back.
/// </summary>
public abstract class ManagedComponent : Component
{
    [NotInLayout] protected Node? cachedTransform;

    /// <summary>The object's own flag, whatever its parents say.</summary>
    public bool IsActivate => this.IsAlive() && Object.ActiveSelf;

    public bool IsShown => !KilnExtension.IsHideTransform(CachedTransform);

    public Node? CachedTransform
    {
        get
        {
            InitCachedTransform();
            return cachedTransform;
        }
    }

    public CanvasNode? GetRectTransform => CanvasNode;

    public void InitCachedTransform() => cachedTransform ??= Object?.Node;

    public virtual void Active() => Object.SetActive(true);

    public virtual void Inactive() => Object.SetActive(false);

    public virtual void Show() => KilnExtension.ShowTransform(CachedTransform);

    public virtual void Hide() => KilnExtension.HideTransform(CachedTransform);
}
