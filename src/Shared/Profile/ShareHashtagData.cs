namespace Lumora;

/// <summary>The words that go with a shared picture.</summary>
public sealed class ShareHashtagData : IAsset;
