namespace Lumora;

/// <summary>Two switches for developers.</summary>
public sealed class DebugCheatPopup : Popup
{
    public Toggle debug = null!, cheat = null!;
}
