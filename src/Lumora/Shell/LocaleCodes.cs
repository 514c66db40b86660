namespace Lumora;

/// <summary>Texts by name.</summary>
public static class LocaleCodes
{
    public const int REWARD_OBTAINED_MESSAGE = 15;
    public const int BLUETOOTH_SETTING_SUCCESS = 40404103;
}
