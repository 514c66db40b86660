using System.Text.Json.Serialization;

namespace Lumora;

/// <summary>The words that go with a shared picture for a time.</summary>
public sealed class ShareHashtagData : IAsset, ITiming
{
    /// <summary>A JSON array of text codes.</summary>
    public string HashtagCode = "[]";

    [JsonPropertyName("startAt")] public long? timeStartAt { get; set; }
    [JsonPropertyName("endAt")] public long? timeEndAt { get; set; }
}
