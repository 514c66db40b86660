namespace Lumora;

/// <summary>What a tier of a season pass brings those who have the premium pass.</summary>
public sealed class PremiumPassRewardData : IAsset
{
    public short starPassID, passTier;
    [Goods(Picture = "premiumPassitemIcon", Quantity = "premiumPassQuantity")] public Goods? reward;

    /// <summary>The pass advertises it, by a picture for each language.</summary>
    public bool preview;
    public string[] previewImage = [];
}
