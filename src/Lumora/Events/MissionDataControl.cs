namespace Lumora;

/// <summary>The missions and their rewards. Only their codes are read yet.</summary>
public abstract class MissionDataControl : Catalogue<short, MissionData, MissionDataControl.Data>
{
    public sealed class Data(MissionData model) : IEntry<MissionData, Data>
    {
        public static Data Of(MissionData row) => new(row);

        public short Code => model.code;
    }
}
