namespace Lumora;

/// <summary>Stands on a button in a list: once the finger drags, the list gets it and the button lets go.</summary>
public class UIDraggableCircularPanelContents : Component
{
    [LayoutField(Optional = true)] public UIDraggableCircularPanel? draggableCircularPanel;

    /// <summary>It is letting go itself.</summary>
    private bool block;

    protected override void Start() => draggableCircularPanel ??= TESSELTools.FindInParents<UIDraggableCircularPanel>(Object);

    public void OnPress(bool pressed)
    {
        if (!block && IsRunning)
            draggableCircularPanel?.Press(pressed);
    }

    public void OnDrag(Vector2 delta)
    {
        if (!IsRunning || draggableCircularPanel is not { } list)
            return;
        list.Drag(delta);
        if (UICamera.currentTouch is { } touch)
            touch.pressed = list.Object;
        block = true;
        Object.SendMessage("OnPress", false);
        block = false;
    }
}
