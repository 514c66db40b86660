namespace Lumora;

/// <summary>A mark that sets a player apart.</summary>
public sealed class SpecialUserData : IAsset;
