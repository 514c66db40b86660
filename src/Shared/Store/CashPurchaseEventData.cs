namespace Lumora;

/// <summary>What purchases bring on top for a while.</summary>
public sealed class CashPurchaseEventData : IAsset;
