namespace Lumora;

/// <summary>What greets a player who comes back after a long absence, day by day.</summary>
public sealed class ComebackAttendanceData : IAsset
{
    public const int Days = 7;

    [Goods(Look = "iconType", Picture = "icon", Quantity = "quantity", Most = Days)] public Goods[] rewards = [];
}
