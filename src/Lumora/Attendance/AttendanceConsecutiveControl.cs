namespace Lumora;

/// <summary>What days in a row bring. Only their codes are read yet.</summary>
public abstract class AttendanceConsecutiveControl : Catalogue<short, AttendanceConsecutiveData, Coded<AttendanceConsecutiveData>>;
