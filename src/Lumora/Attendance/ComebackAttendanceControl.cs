namespace Lumora;

/// <summary>What greets those who come back after a long absence.</summary>
public abstract class ComebackAttendanceControl : Catalogue<short, ComebackAttendanceData, ComebackAttendanceControl.Data>
{
    public sealed class Data(ComebackAttendanceData model) : IEntry<ComebackAttendanceData, Data>
    {
        public static Data Of(ComebackAttendanceData row) => new(row);

        /// <summary>One for each day.</summary>
        public Goods[] Item => model.rewards;
    }
}
