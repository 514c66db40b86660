namespace Kiln;

public class Button : Control
{
    /// <summary>Name of a method on a component of this object or one above, called at each click.
    /// It takes nothing, the button, or the button's object.</summary>
    public string Click = "";

    public event Action? Clicked;

    /// <summary>Does what a click does.</summary>
    public void Press() => Clicked?.Invoke();
}
