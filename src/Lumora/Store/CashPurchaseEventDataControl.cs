namespace Lumora;

/// <summary>What purchases bring on top. Only their codes are read yet.</summary>
public abstract class CashPurchaseEventDataControl : Catalogue<short, CashPurchaseEventData, Coded<CashPurchaseEventData>>;
