namespace Lumora;

/// <summary>What missions ask for.</summary>
public abstract class MissionDetailControl : Catalogue<short, MissionDetailData, MissionDetailControl.Data>
{
    public sealed class Data(MissionDetailData model) : IEntry<MissionDetailData, Data>
    {
        public static Data Of(MissionDetailData row) => new(row);

        public MissionType Type => model.type;

        /// <summary>The group, song and difficulty, where it has to be these.</summary>
        public IReadOnlyDictionary<string, int> Conditions { get; } = model.Conditions;
    }
}
