namespace Lumora;

/// <summary>The seasons of world records. None of them has rewards yet.</summary>
public abstract class WorldRecordControl : Catalogue<short, WorldRecordData, WorldRecordControl.Data>
{
    public sealed class Data(WorldRecordData model) : IEntry<WorldRecordData, Data>
    {
        public static Data Of(WorldRecordData row) => new(row);

        public short Code => model.code;

        public short SeasonCode => model.seasonCode;
    }

    /// <summary>The season that runs; -1 for none.</summary>
    public static short GetCurrentWorldRecordSeasonCode() => GetCurrentWorldRecordSeasonCode(TimeControl.CurrentTime);

    public static short GetCurrentWorldRecordSeasonCode(DateTime date) => Current(date).FirstOrDefault()?.SeasonCode ?? -1;
}
