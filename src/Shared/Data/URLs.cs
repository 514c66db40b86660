namespace Lumora;

/// <summary>An address that other tables name by its number.</summary>
public sealed class URLs : IAsset64;
