namespace Lumora;

/// <summary>One value of the game configuration, or several of different types under one key.</summary>
public sealed class GameConfigData : IAsset32
{
    public string? stringValue;
    public int? integerValue;
    public float? floatValue;
    public bool? booleanValue;
}
