namespace Kiln;

public class Button : Control, IClickable
{
    /// <summary>
    /// What a click calls: a method of a component on this object or above. It takes nothing, the button, the button's
    /// object, or the value that the layout writes behind its name: "OnTab(2)".
    /// </summary>
    public string Click = "";

    /// <summary>Enter presses it while nothing is focused, if there is no other such button.</summary>
    public bool GoesOn;

    /// <summary>A whole screen that waits for a touch. While nothing is focused Space presses it too, and so does Enter where no button goes on.</summary>
    public bool IsScreen;

    private LayoutCall? call;

    public event Action? Clicked;

    protected internal override void Awake()
    {
        base.Awake();
        call = LayoutCall.Find(this, Click);
    }

    public void OnPointerClick(CanvasTouch touch)
    {
        if (IsUsable)
            Press();
    }

    public override void OnSubmit() => Press();

    /// <summary>Does what a click does.</summary>
    public void Press()
    {
        Clicked?.Invoke();
        call?.Invoke(this);
    }
}
