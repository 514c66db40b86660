namespace Lumora;

/// <summary>What the machine lets the game do. A desktop asks for nothing.</summary>
public static class PermissionsManager
{
    public enum AndroidPermission
    {
        READ_PHONE_STATE,
        WRITE_EXTERNAL_STORAGE,
        MAX,
    }
}
