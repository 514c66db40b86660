namespace Lumora;

/// <summary>Calls back after a time, and keeps the player's fingers off the screen until then if asked to.</summary>
public class Wait : ManagedComponent
{
    /// <summary>One running wait.</summary>
    public sealed class Data;

    public delegate void OnProgressCallback(Data handle);

    public static bool IsActive => false;

    /// <summary>Null without the overlay; nothing is called back then.</summary>
    public static Data? Active(float timeLength, bool isUsingLock, OnProgressCallback? callback) => null;
}
