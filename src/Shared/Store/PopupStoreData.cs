namespace Lumora;

/// <summary>An offer that shows itself.</summary>
public sealed class PopupStoreData : IOrderedStoreRealMoneyAsset
{
    /// <summary>Text codes.</summary>
    public int subject, description, detailDescription;

    /// <summary>Where it comes up, after how many times of what, and for how many days.</summary>
    public short printSight, actionType, actionCount, dayCount;

    /// <summary>Purchases count for the day alone.</summary>
    public bool? onedaySell;

    /// <summary>Whom it is for: 0 for everyone, 1 for new players, 2 for those who come back.</summary>
    public short userCheck;
    public short? displayPeriod;
}
