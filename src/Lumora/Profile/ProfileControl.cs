namespace Lumora;

/// <summary>The pictures that a player can choose for the profile. None are delivered yet.</summary>
public static class ProfileControl
{
    public sealed class Data
    {
        public int Code { get; init; }
    }

    /// <summary>By their codes.</summary>
    public static IReadOnlyDictionary<int, Data> Map { get; } = new Dictionary<int, Data>();
}
