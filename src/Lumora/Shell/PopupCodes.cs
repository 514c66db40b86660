namespace Lumora;

/// <summary>Sets of popup texts by name.</summary>
public static class PopupCodes
{
    public const int BLUETOOTH_SETTING_CANCEL_POPUP = 62;
}
