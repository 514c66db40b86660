namespace Lumora;

/// <summary>What so many minutes of a day bring, the fewest first.</summary>
public sealed class PlaytimeAttendanceData : IAsset
{
    public const int MostSteps = 6;

    [Numbered("runningTime", MostSteps)] public short?[] minutes = new short?[MostSteps];
    [Goods(Picture = "rewardIcon", Quantity = "rewardQuantity", Most = MostSteps)] public Goods[] rewards = [];
}
