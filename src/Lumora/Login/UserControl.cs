namespace Lumora;

/// <summary>
/// The player: counts, items and preferences. The server decides over all of them; what is here is its copy.
/// Who plays without a login is a guest of this machine.
/// </summary>
public static partial class UserControl
{
    /// <summary>No account has it.</summary>
    public const long GuestObjectID = -1;

    public static Player? Me { get; private set; }

    public static bool IsOpened => Me is not null;

    /// <summary>The player is known to this machine only; nothing is charged and nothing is sent.</summary>
    public static bool IsGuest => Me?.objectID == GuestObjectID;

    public static long ObjectID => Me?.objectID ?? 0;

    public static void Open(Player player)
    {
        Close();
        Me = player;
    }

    /// <summary>Lets the player play without a login; does nothing when there is a player already.</summary>
    public static void OpenGuest()
    {
        if (!IsOpened)
            Open(new Player { objectID = GuestObjectID });
    }

    public static void Close() => Me = null;

    /// <summary>Lets the headphones refill with the time that has passed.</summary>
    public static void UpdateHeadphone(bool forced) { }
}
