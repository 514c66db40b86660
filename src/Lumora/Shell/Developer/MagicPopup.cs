namespace Lumora;

/// <summary>Four buttons for developers.</summary>
public sealed class MagicPopup : Popup
{
    public Button button0 = null!, button1 = null!, button2 = null!, button3 = null!;
}
