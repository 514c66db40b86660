namespace com.vexmoor.project.app.view.popup;

/// <summary>A popup whose opener gives more than the plain record: <c>class TicketPopup : Popup&lt;TicketPopup.Params&gt;</c>.</summary>
public abstract class Popup<P> : Popup where P : Popup.Params, new()
{
    /// <summary>What the opener gave; whoever gave a plain record left the rest at its first values.</summary>
    protected P Given => GetParam() as P ?? new();
}
