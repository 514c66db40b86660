namespace Lumora;

/// <summary>The cards of one year's packs.</summary>
public sealed class CardPackYearData : IAsset32;
