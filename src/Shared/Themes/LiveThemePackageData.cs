namespace Lumora;

/// <summary>Live themes that are sold together.</summary>
public sealed class LiveThemePackageData : IAsset;
