namespace Lumora;

/// <summary>The event in which plays bring items for boxes. None is on yet.</summary>
public static class CollectEventControl
{
    public sealed class Data;

    /// <summary>How many notes bring an item, by difficulty.</summary>
    public static int[] NoteCount { get; } = new int[3];

    /// <summary>The event of this moment.</summary>
    public static Data? GetOpenCollectEventData() => null;

    /// <summary>Fetches what the player has collected.</summary>
    public static void GetCollectEventInfo(Action<int>? callback) => callback?.Invoke(GameControl.Succeeded);
}
