namespace Lumora;

/// <summary>A goal of the card book.</summary>
public sealed class CollectionAchievementData : IAsset;
