namespace Lumora;

/// <summary>What the player holds and uses up, by item code.</summary>
public sealed class PlayerItem
{
    public readonly Dictionary<int, ConsumableItemCount> selectCard = [];
    public readonly Dictionary<int, ConsumableItemCount> selectArtistCard = [];
    public readonly Dictionary<int, ConsumableItemCount> selectGroupCard = [];
    public ConsumableItemCount jumpUpTicket = new(PaymentCategory.JUMPUP_TICKET, 0, 0);
    public readonly List<MembershipInfo> membershipReward = [];
}
