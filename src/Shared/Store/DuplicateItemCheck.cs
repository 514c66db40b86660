namespace Lumora;

/// <summary>Whether an offer holds something that the player has already.</summary>
public sealed class DuplicateItemCheck
{
    public bool isAvailableToPurchase;
    public List<DuplicateItem> items = [];
}
