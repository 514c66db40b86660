namespace Lumora;

/// <summary>What those get who come back after a long absence. Only their codes are read yet.</summary>
public abstract class ComebackAttendanceControl : Catalogue<short, ComebackAttendanceData, ComebackAttendanceControl.Data>
{
    public sealed class Data(ComebackAttendanceData model) : IEntry<ComebackAttendanceData, Data>
    {
        public static Data Of(ComebackAttendanceData row) => new(row);

        public short Code => model.code;
    }
}
