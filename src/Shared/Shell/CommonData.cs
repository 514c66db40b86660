using System.Text.Json.Serialization;

namespace Lumora;

/// <summary>Five texts and five numbers under one code.</summary>
public sealed class CommonData : IAsset
{
    public bool enable;
    public string? strValue1, strValue2, strValue3, strValue4, strValue5;
    public int? value1, value2, value3, value4, value5;

    [JsonIgnore] public int[] Values => [value1 ?? 0, value2 ?? 0, value3 ?? 0, value4 ?? 0, value5 ?? 0];
}
