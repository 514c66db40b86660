namespace Lumora;

/// <summary>What the bought pass brings. Only their codes are read yet.</summary>
public abstract class PremiumPassRewardControl : Catalogue<short, PremiumPassRewardData, PremiumPassRewardControl.Data>
{
    public sealed class Data(PremiumPassRewardData model) : IEntry<PremiumPassRewardData, Data>
    {
        public static Data Of(PremiumPassRewardData row) => new(row);

        public short Code => model.code;
    }
}
