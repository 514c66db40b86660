namespace Lumora;

/// <summary>A row of a data table with a key of 16 bits. The key is the member "code" in every table.</summary>
public abstract class IAsset
{
    public short code;
}
