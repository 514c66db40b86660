namespace Lumora;

/// <summary>How often the player can still buy an offer that shows itself, and until when.</summary>
public sealed class AvailablePopupStore
{
    public int storeCode, count;
    public long endDate;
}
