namespace Lumora;

/// <summary>The missions of the season passes.</summary>
public abstract class PassMissionControl : Catalogue<short, PassMissionData, PassMissionControl.Data>
{
    public sealed class Data(PassMissionData model) : MissionRow(model), IEntry<PassMissionData, Data>
    {
        public static Data Of(PassMissionData row) => new(row);

        public short StarPassID => model.starPassID;

        /// <summary>Its tab: 0 for those of a day, else the week from which on it can be done.</summary>
        public short WeeklymissionType => model.weeklymissionType;
    }
}
