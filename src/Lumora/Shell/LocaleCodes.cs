namespace Lumora;

/// <summary>Texts by name.</summary>
public static class LocaleCodes
{
    public const int REWARD_OBTAINED_MESSAGE = 15;

    /// <summary>Something was refused that only had to be put on, up or away.</summary>
    public const int NOT_CHANGED = 90096201;
    public const int BLUETOOTH_SETTING_SUCCESS = 40404103;
}
