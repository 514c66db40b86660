namespace Lumora;

/// <summary>What the shop recommends. Nothing is on offer yet.</summary>
public static class RecommendStoreControl
{
    public sealed class Data;

    /// <summary>The offers of this moment.</summary>
    public static List<Data> DisplayList { get; } = [];

    public static void UpdateDisplayList() { }
}
