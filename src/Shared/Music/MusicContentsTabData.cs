using System.Text.Json.Serialization;

namespace Lumora;

/// <summary>A tab of the pictures and movies about a song.</summary>
public sealed class MusicContentsTabData : IAsset, ISorted
{
    [JsonPropertyName("tabOrderIndex")] public short index { get; set; }
    public long? tabName;
    public short musicCode;
}
