using System.Text.Json.Serialization;

namespace Lumora;

/// <summary>A calendar of presents and its time.</summary>
public sealed class AttendanceManagementData : IAsset, ITiming
{
    public AttendanceType attendanceType;

    /// <summary>Names its days in the table of days; null for presents that hang on the time played.</summary>
    public short? attendanceGroup;

    /// <summary>Names the presents for the time played.</summary>
    public short? playtimeAttendanceCode;

    /// <summary>Text codes: the name, a line below it, and the guide.</summary>
    public long attendanceTitleLocale, attendanceDescripLocale, description;
    [JsonPropertyName("startAt")] public long? timeStartAt { get; set; }
    [JsonPropertyName("endAt")] public long? timeEndAt { get; set; }
}
