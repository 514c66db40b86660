using System.Text.Json.Serialization;

namespace Lumora;

/// <summary>A row of the table of artist groups.</summary>
public sealed class GroupData : IAsset32
{
    [JsonPropertyName("equipableSlot")] public short memberCount;
    public int localeName;

    /// <summary>The name of a group that comes with the program.</summary>
    [JsonIgnore] public string? name;
}
