namespace Lumora;

/// <summary>What missions ask for. Only their codes are read yet.</summary>
public abstract class MissionDetailControl : Catalogue<short, MissionDetailData, MissionDetailControl.Data>
{
    public sealed class Data(MissionDetailData model) : IEntry<MissionDetailData, Data>
    {
        public static Data Of(MissionDetailData row) => new(row);

        public short Code => model.code;
    }
}
