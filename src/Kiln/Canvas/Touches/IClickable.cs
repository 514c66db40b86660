namespace Kiln;

public interface IClickable : ITouchable
{
    /// <summary>The finger came down and left on this object without dragging anything.</summary>
    void OnPointerClick(CanvasTouch touch);
}
