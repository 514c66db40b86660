namespace Lumora;

// What others see of the player.
public static partial class UserControl
{
    /// <summary>Chooses a profile picture. There is no server yet that could refuse it.</summary>
    public static void ChangeProfileImage(ProfileControl.Data profile, Action<int>? callback) => callback?.Invoke(GameControl.Succeeded);
}
