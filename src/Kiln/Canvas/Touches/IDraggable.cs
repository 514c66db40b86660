namespace Kiln;

public interface IDraggable : ITouchable
{
    /// <summary>Says no to a direction that something further up can use better.</summary>
    bool WantsDrag(CanvasTouch touch) => true;

    void OnBeginDrag(CanvasTouch touch);

    void OnDrag(CanvasTouch touch);

    void OnEndDrag(CanvasTouch touch);
}
