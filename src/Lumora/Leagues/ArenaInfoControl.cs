namespace Lumora;

/// <summary>The classes of the arena. Only their codes are read yet.</summary>
public abstract class ArenaInfoControl : Catalogue<short, ArenaInfoData, ArenaInfoControl.Data>
{
    public sealed class Data(ArenaInfoData model) : IEntry<ArenaInfoData, Data>
    {
        public static Data Of(ArenaInfoData row) => new(row);

        public short Code => model.code;
    }
}
