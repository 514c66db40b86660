namespace Lumora;

/// <summary>What the pass brings everybody. Only their codes are read yet.</summary>
public abstract class FreePassRewardControl : Catalogue<short, FreePassRewardData, FreePassRewardControl.Data>
{
    public sealed class Data(FreePassRewardData model) : IEntry<FreePassRewardData, Data>
    {
        public static Data Of(FreePassRewardData row) => new(row);

        public short Code => model.code;
    }
}
