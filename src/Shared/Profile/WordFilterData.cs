namespace Lumora;

/// <summary>A word that players cannot write to each other.</summary>
public sealed class WordFilterData : IAsset
{
    public string keyword = "";
}
