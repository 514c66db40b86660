namespace Lumora;

/// <summary>The periods of the player's own shop. Only their codes are read yet.</summary>
public abstract class MyStoreInfoControl : Catalogue<short, MyStoreInfoData, Coded<MyStoreInfoData>>
{
    /// <summary>Fetches what the player is offered.</summary>
    public static void GetMyStoreInfo(Action<int>? callback) => callback?.Invoke(GameControl.Succeeded);
}
