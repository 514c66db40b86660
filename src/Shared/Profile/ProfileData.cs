namespace Lumora;

/// <summary>A picture that players can take for their profile.</summary>
public sealed class ProfileData : IAsset32;
