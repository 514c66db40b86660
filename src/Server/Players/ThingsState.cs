namespace Lumora.Server;

/// <summary>What a player has besides cards and what the purse counts.</summary>
public sealed partial class ThingsState
{
    /// <summary>Things that one has or has not, by their codes: profile pictures, backgrounds, sounds, movies, artist packs.</summary>
    public Dictionary<PaymentCategory, List<int>> Owned = [];

    /// <summary>Things that are used up, each kind with its codes.</summary>
    public List<ConsumableItemCount> Tickets = [];

    /// <summary>Series of daily rewards.</summary>
    public List<MembershipReward> Memberships = [];

    /// <summary>Points that are saved, by the rewards that they come to.</summary>
    public Dictionary<short, int> Points = [];

    /// <summary>When the player took free gifts.</summary>
    public Dictionary<ADType, Moments> Gifts = [];

    public IReadOnlyList<int> Codes(PaymentCategory kind) => Owned.GetValueOrDefault(kind) ?? [];

    /// <summary>False when the player has it already.</summary>
    public bool Add(PaymentCategory kind, int code)
    {
        if (!Owned.TryGetValue(kind, out List<int>? codes))
            Owned[kind] = codes = [];
        if (codes.Contains(code))
            return false;
        codes.Add(code);
        return true;
    }

    /// <param name="kind">Such as <see cref="PaymentCategory.SELECT_CARD"/>.</param>
    /// <param name="code">Which of that kind.</param>
    /// <param name="count">Below 0 to use them.</param>
    /// <returns>False when there are not enough; nothing was used.</returns>
    public bool AddTickets(PaymentCategory kind, int code, int count)
    {
        ConsumableItemCount? held = Tickets.Find(it => it.paymentCategory == kind && it.code == code);
        if ((held?.count ?? 0) + count < 0)
            return false;
        if (held is null)
            Tickets.Add(new(kind, code, count));
        else
            held.count += count;
        return true;
    }
}
