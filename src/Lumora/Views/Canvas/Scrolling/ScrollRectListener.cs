namespace Ext.Kiln3D.UI;

/// <summary>On a scroll view: tells whoever fills its list that the player begins to drag.</summary>
public sealed class ScrollRectListener : Component, IDraggable
{
    public Action<CanvasTouch>? scrollDelegate { get; set; }

    /// <summary>The scroll view decides about the direction.</summary>
    public bool WantsDrag(CanvasTouch touch) => false;

    public void OnBeginDrag(CanvasTouch touch) => scrollDelegate?.Invoke(touch);

    public void OnDrag(CanvasTouch touch) { }

    public void OnEndDrag(CanvasTouch touch) { }
}
