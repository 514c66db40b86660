namespace Lumora;

/// <summary>A day in a calendar of presents.</summary>
public sealed class EventAttendanceData : IAsset
{
    public short attendanceGroup, days;

    /// <summary>The extra resource that pictures a box; null for a day that shows its present.</summary>
    public short? headerIcon;

    [Goods(Picture = "rewardIcon", Quantity = "rewardQuantity", Most = 5)] public Goods[] rewards = [];

    /// <summary>Offers follow the calendar on this day.</summary>
    public bool popupStoreType;
}
