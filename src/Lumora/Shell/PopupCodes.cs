namespace Lumora;

/// <summary>Sets of popup texts by name.</summary>
public static class PopupCodes
{
    public const int BLUETOOTH_SETTING_CANCEL_POPUP = 62;

    /// <summary>What the player asked for has ended, or there is none yet.</summary>
    public const int NOT_AVAILABLE = 105;

    /// <summary>The login has run out and cannot be renewed.</summary>
    public const int LOGIN_EXPIRED = 1019;
}
