namespace Lumora;

/// <summary>Tells others of the touches of its object.</summary>
public sealed class UIEventListener : Component
{
    public Action<bool>? onPress;
    public Action<Vector2>? onDrag;

    public void OnPress(bool isPressed) => onPress?.Invoke(isPressed);

    public void OnDrag(Vector2 delta) => onDrag?.Invoke(delta);
}
