namespace Lumora;

/// <summary>The missions of the pass. Only their codes are read yet.</summary>
public abstract class PassMissionControl : Catalogue<short, PassMissionData, PassMissionControl.Data>
{
    public sealed class Data(PassMissionData model) : IEntry<PassMissionData, Data>
    {
        public static Data Of(PassMissionData row) => new(row);

        public short Code => model.code;
    }
}
