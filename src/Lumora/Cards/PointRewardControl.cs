namespace Lumora;

/// <summary>What saved points are exchanged for. Only their codes are read yet.</summary>
public abstract class PointRewardControl : Catalogue<short, PointRewardData, PointRewardControl.Data>
{
    public sealed class Data(PointRewardData model) : IEntry<PointRewardData, Data>
    {
        public static Data Of(PointRewardData row) => new(row);

        public short Code => model.code;
    }

    /// <summary>Takes what the server offers.</summary>
    /// <param name="point">What the player has, by reward.</param>
    /// <param name="theme">The sets of each offer.</param>
    /// <param name="grade">The grade of each offer.</param>
    public static void SetPointRewardInfo(Dictionary<short, int> point, List<string[]> theme, List<int> grade) { }

    public static void SetPointRewardState(bool state, int index, int themeIndex, PaymentCategory category, bool message) { }

    public static void SetPointRewardMessage(bool state, long messageID, bool isLimited) { }
}
