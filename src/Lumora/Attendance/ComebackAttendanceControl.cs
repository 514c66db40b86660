namespace Lumora;

/// <summary>What those get who come back after a long absence. Only their codes are read yet.</summary>
public abstract class ComebackAttendanceControl : Catalogue<short, ComebackAttendanceData, Coded<ComebackAttendanceData>>;
