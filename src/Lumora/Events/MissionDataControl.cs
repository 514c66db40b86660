namespace Lumora;

/// <summary>The missions of the day and of the week.</summary>
public abstract class MissionDataControl : Catalogue<short, MissionData, MissionDataControl.Data>
{
    public sealed class Data(MissionData model) : MissionRow(model), IEntry<MissionData, Data>
    {
        public static Data Of(MissionData row) => new(row);
    }
}
