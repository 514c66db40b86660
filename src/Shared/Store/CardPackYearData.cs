namespace Lumora;

/// <summary>The cards of a year.</summary>
public sealed class CardPackYearData : IAsset32
{
    /// <summary>A text code.</summary>
    public string name = "";
    public PaymentCategory category;

    /// <summary>The sets that are in it: a JSON array.</summary>
    public string themeList = "[]";

    /// <summary>Extra resources for one pack, ten and thirty; "0" for none.</summary>
    public string[] iconExtra = [];
}
