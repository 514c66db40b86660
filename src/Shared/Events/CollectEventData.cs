namespace Lumora;

/// <summary>
/// An event in which notes bring items, and items open boxes. Its code is that of the event; the general box has the first price, the premium box the others.
/// </summary>
public sealed class CollectEventData : IAsset64
{
    /// <summary>Text codes.</summary>
    public long itemLocale, eventDescLocale, titleLocale, descLocale1, descLocale2;

    /// <summary>So many items.</summary>
    public int openItemValue1, openItemValue2;

    /// <summary>So many diamonds.</summary>
    public int openItemValue3;

    /// <summary>Hours from one box to the next for nothing.</summary>
    public short openItemCooltime1, openItemCooltime2;

    /// <summary>So many premium boxes a day.</summary>
    public int openItemMaxcount;
    public string? eventItemImage, eventBgImage;
    public int paymentItem;
}
