namespace Lumora;

/// <summary>A period of the player's own shop.</summary>
public sealed class MyStoreInfoData : IStoreAsset
{
    /// <summary>What each new list of offers costs, the last one also whatever comes after it.</summary>
    public const int Steps = 5;

    /// <summary>The currencies as items.</summary>
    [Numbered("resetPaymentType", Steps)] public short[] resetPaymentType = [];

    /// <summary>Their pictures, extra resources.</summary>
    [Numbered("icon", Steps)] public short[] icon = [];

    /// <summary>0 for nothing.</summary>
    [Numbered("resetPrice", Steps)] public int[] resetPrice = [];

    /// <summary>So many lists a day can be had.</summary>
    public short resetlimited;

    /// <summary>A text code.</summary>
    public long descLocale;
    public short storeMenuID;
}
