namespace Lumora;

/// <summary>A picture, a movie or a page that features name by its number.</summary>
public sealed class ExtraResourceData : IAsset
{
    public string url = "";
}
