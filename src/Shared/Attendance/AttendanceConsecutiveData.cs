namespace Lumora;

/// <summary>What so many days in a row bring, once in a month.</summary>
public sealed class AttendanceConsecutiveData : IAsset
{
    public short months;
    public short consecutive;
    [Goods(Look = "iconType", Picture = "icon", Quantity = "quantity")] public Goods? reward;
}
