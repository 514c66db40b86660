using System.Text.Json.Serialization;

namespace Lumora;

/// <summary>A set of cards: one for each member of a group.</summary>
public sealed class ThemeData : IAsset32, ISorted
{
    public int localeName;
    public string nameImageSmall = "", nameImageLarge = "", nameImageZoom = "";
    public string analyticsData = "";

    /// <summary>The frames, a <see cref="ThemeTypeData"/>.</summary>
    public short themeTypeCode;

    /// <summary>The badges in the card book: a JSON array of extra resources.</summary>
    public string cardbookMarkCode = "[]";

    /// <summary>These cards play in rehearsals.</summary>
    public bool rehearsalTheme;

    /// <summary>1 for a limited set.</summary>
    public short limitedType;

    /// <summary>The weight with which an exchange gives this set.</summary>
    public short? themePercentage;
    public short? specialType;
    [JsonPropertyName("orderIndex")] public short index { get; set; }
}
