namespace Lumora;

/// <summary>What saved points are exchanged for. Only their codes are read yet.</summary>
public abstract class PointRewardControl : Catalogue<short, PointRewardData, PointRewardControl.Data>
{
    public sealed class Data(PointRewardData model) : IEntry<PointRewardData, Data>
    {
        public static Data Of(PointRewardData row) => new(row);

        public short Code => model.code;
    }
}
