namespace Lumora;

/// <summary>Texts by name.</summary>
public static class LocaleCodes
{
    public const int BLUETOOTH_SETTING_SUCCESS = 40404103;
}
