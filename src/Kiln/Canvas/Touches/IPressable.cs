namespace Kiln;

public interface IPressable : ITouchable
{
    void OnPointerDown(CanvasTouch touch);

    /// <summary>Follows each press once, also one that came to nothing (<see cref="CanvasTouch.IsCanceled"/>).</summary>
    void OnPointerUp(CanvasTouch touch);
}
