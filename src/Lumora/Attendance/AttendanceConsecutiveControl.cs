namespace Lumora;

/// <summary>What days in a row bring. Only their codes are read yet.</summary>
public abstract class AttendanceConsecutiveControl : Catalogue<short, AttendanceConsecutiveData, AttendanceConsecutiveControl.Data>
{
    public sealed class Data(AttendanceConsecutiveData model) : IEntry<AttendanceConsecutiveData, Data>
    {
        public static Data Of(AttendanceConsecutiveData row) => new(row);

        public short Code => model.code;
    }
}
