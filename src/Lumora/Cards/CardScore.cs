namespace Lumora;

/// <summary>What one member of the group has earned in a play.</summary>
public sealed record CardScore(int Score, ArtistControl.Data? ArtistData, InventoryControl.CardItem? CardItem);
