namespace Lumora;

/// <summary>The rewards of the arena. Only their codes are read yet.</summary>
public abstract class ArenaRewardControl : Catalogue<short, ArenaRewardData, ArenaRewardControl.Data>
{
    public sealed class Data(ArenaRewardData model) : IEntry<ArenaRewardData, Data>
    {
        public static Data Of(ArenaRewardData row) => new(row);

        public short Code => model.code;
    }
}
