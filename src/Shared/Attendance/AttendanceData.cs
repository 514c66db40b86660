namespace Lumora;

/// <summary>What a day of the year brings to whoever is there.</summary>
public sealed class AttendanceData : IAsset
{
    public const short GiftBox = 3, Birthday = 4;

    public short months, days;

    [Goods(Look = "iconType", Picture = "icon", Quantity = "quantity", Most = 8)] public Goods[] rewards = [];

    /// <summary>What the calendar shows in place of the first reward: <see cref="GiftBox"/> or <see cref="Birthday"/>.</summary>
    public short? headerIconType;

    /// <summary>On a birthday the extra resource that pictures it, and the artists.</summary>
    public short? birthday;
    public int[] birthdayName = [];
}
