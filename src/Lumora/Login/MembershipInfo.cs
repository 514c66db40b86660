using System.Globalization;

namespace Lumora;

/// <summary>A bought series of daily rewards, and when it was last heard of.</summary>
public sealed record MembershipInfo(DateTime setTime, MembershipReward membership)
{
    /// <summary>Rewards that are still to come; 0 on the day of the last one.</summary>
    public int Remaining => Number(membership.totalCount) - Number(membership.code);

    public int Product => Number(membership.product);

    private static int Number(string text) => int.TryParse(text, CultureInfo.InvariantCulture, out int number) ? number : 0;
}
