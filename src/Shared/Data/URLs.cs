namespace Lumora;

/// <summary>An address that other tables name by its number.</summary>
public sealed class URLs : IAsset64
{
    /// <summary>What follows its question mark is the version.</summary>
    public string url = "";
    public string version = "";

    /// <summary>In bytes.</summary>
    public long size;
    public string modifiedAt = "";
    public bool isExist;
}
