namespace Lumora;

/// <summary>What the bought pass brings. Only their codes are read yet.</summary>
public abstract class PremiumPassRewardControl : Catalogue<short, PremiumPassRewardData, Coded<PremiumPassRewardData>>;
