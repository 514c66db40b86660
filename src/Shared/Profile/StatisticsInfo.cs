using System.Text.Json.Serialization;

namespace Lumora;

/// <summary>One count of <see cref="StatisticsInfoType"/>.</summary>
public sealed class StatisticsInfo
{
    public short? category;
    public short? type;

    /// <summary>What it is about: a song's code, or a card as JSON.</summary>
    public string? target;

    public int? value;
    public long? updatedAt;

    /// <summary>When its week or month ends, in milliseconds since 1970.</summary>
    public long? endAt;

    [JsonIgnore]
    public StatisticsInfoType Type => type is { } known && Enum.IsDefined((StatisticsInfoType)known) ? (StatisticsInfoType)known : default;
}
