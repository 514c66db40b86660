namespace Lumora;

/// <summary>The event in which plays bring items for boxes. None is on yet.</summary>
public static class CollectEventControl
{
    public sealed class Data;

    /// <summary>The event of this moment.</summary>
    public static Data? GetOpenCollectEventData() => null;
}
