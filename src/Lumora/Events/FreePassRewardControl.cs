namespace Lumora;

/// <summary>What the pass brings everybody. Only their codes are read yet.</summary>
public abstract class FreePassRewardControl : Catalogue<short, FreePassRewardData, Coded<FreePassRewardData>>;
