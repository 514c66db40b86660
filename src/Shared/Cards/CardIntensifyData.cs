using System.Text.Json;
using System.Text.Json.Serialization;

namespace Lumora;

/// <summary>
/// Chances and prices for upgrading a card of one grade and level with every other one. The code is grade x 5 + level - 1;
/// a column is named after the material, such as "C1" or "R100", and its price has "Price" behind.
/// </summary>
public sealed class CardIntensifyData : IAsset
{
    [JsonExtensionData] public Dictionary<string, JsonElement> columns = [];

    /// <summary>In percent.</summary>
    public double Rate(CardGrade grade, int level) => columns.TryGetValue($"{grade}{level}", out JsonElement rate) ? rate.GetDouble() : 0;

    /// <summary>In rhythm points.</summary>
    public int Price(CardGrade grade, int level) => columns.TryGetValue($"{grade}{level}Price", out JsonElement price) ? price.GetInt32() : 0;
}
