/*
 * Keeps one set of sounds, static and null until set, for all dialogs; ChoicePopup plays
 * SelectSound at each pick.
 */
namespace com.vexmoor.project.app.view.popup;

/// <summary>Base of every dialog.</summary>
public class Popup : View
{
    public static string? CloseSound { get; set; }
    public static string? CancelSound { get; set; }
    public static string? DecideSound { get; set; }
    public static string? SelectSound { get; set; }

    public static Popup? Focused => null;

    public static void CloseAll(bool isAbort) { }

    /// <summary>
    /// Does nothing unless a dialog overrides it.
    /// </summary>
    public virtual void OnBack() { }
}
