namespace Lumora;

/// <summary>The seasons of world records. Only their codes are read yet.</summary>
public abstract class WorldRecordControl : Catalogue<short, WorldRecordData, WorldRecordControl.Data>
{
    public sealed class Data(WorldRecordData model) : IEntry<WorldRecordData, Data>
    {
        public static Data Of(WorldRecordData row) => new(row);

        public short Code => model.code;
    }
}
