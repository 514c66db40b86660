namespace Lumora;

/// <summary>What days in a row bring.</summary>
public abstract class AttendanceConsecutiveControl : Catalogue<short, AttendanceConsecutiveData, AttendanceConsecutiveControl.Data>
{
    public sealed class Data(AttendanceConsecutiveData model) : IEntry<AttendanceConsecutiveData, Data>
    {
        public static Data Of(AttendanceConsecutiveData row) => new(row);

        public short Code => model.code;

        public short Months => model.months;

        /// <summary>So many days in a row.</summary>
        public short Consecutive => model.consecutive;

        public Goods? Reward => model.reward;
    }

    /// <summary>The steps of a month, the smallest first.</summary>
    public static Data[] StepsOf(int month) => [.. Map.Values.Where(it => it.Months == month).OrderBy(static it => it.Consecutive)];
}
