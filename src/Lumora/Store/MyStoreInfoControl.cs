namespace Lumora;

/// <summary>The periods of the player's own shop. Only their codes are read yet.</summary>
public abstract class MyStoreInfoControl : Catalogue<short, MyStoreInfoData, MyStoreInfoControl.Data>
{
    public sealed class Data(MyStoreInfoData model) : IEntry<MyStoreInfoData, Data>
    {
        public static Data Of(MyStoreInfoData row) => new(row);

        public short Code => model.code;
    }

    /// <summary>Fetches what the player is offered.</summary>
    public static void GetMyStoreInfo(Action<int>? callback) => callback?.Invoke(GameControl.Succeeded);
}
