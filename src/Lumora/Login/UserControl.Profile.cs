namespace Lumora;

// What others see of the player.
public static partial class UserControl
{
    /// <summary>Asks the server for the player anew. Nobody is logged in yet, and a guest is known to this machine alone.</summary>
    public static void UpdatePlayerInfo(Action<bool>? callback) => callback?.Invoke(false);

    /// <summary>Chooses a profile picture. There is no server yet that could refuse it.</summary>
    public static void ChangeProfileImage(ProfileControl.Data profile, Action<int>? callback) => callback?.Invoke(GameControl.Succeeded);
}
