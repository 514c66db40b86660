namespace Lumora;

/// <summary>A range of characters that players may enter, by their codes in hexadecimal digits.</summary>
public sealed class InputCharRangeData : IAsset
{
    public string min = "";
    public string max = "";
}
