namespace Lumora;

/// <summary>Texts by name.</summary>
public static class LocaleCodes
{
    public const int BLUETOOTH_SETTING__ICON = 21700300;
    public const int BLUETOOTH_SETTING_TITLE = 40404102;
    public const int BLUETOOTH_SETTING_SUCCESS = 40404103;
    public const int BLUETOOTH_SETTING_MESSAGE = 40404104;
    public const int BLUETOOTH_SETTING_CANCEL = 40404105;
    public const int BLUETOOTH_SETTING_OK = 40404106;
}
