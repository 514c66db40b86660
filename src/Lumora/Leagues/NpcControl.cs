namespace Lumora;

/// <summary>The inhabitants who fill up the leagues. Only their codes are read yet.</summary>
public abstract class NpcControl : Catalogue<short, NpcData, NpcControl.Data>
{
    public sealed class Data(NpcData model) : IEntry<NpcData, Data>
    {
        public static Data Of(NpcData row) => new(row);

        public short Code => model.code;
    }
}
