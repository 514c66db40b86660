namespace Lumora;

/// <summary>Hands the touches of a child to the object that is dragged.</summary>
public class UIDragAndDropContents : Component
{
    [LayoutField(Optional = true)] public UIDragAndDrop? DragAndDropObject;

    protected override void Start() => DragAndDropObject ??= TESSELTools.FindInParents<UIDragAndDrop>(Object);

    public void OnPress(bool pressed)
    {
        if (IsRunning)
            DragAndDropObject?.OnPress(pressed);
    }

    public void OnDrag(Vector2 delta)
    {
        if (IsRunning)
            DragAndDropObject?.OnDrag(delta);
    }
}
