namespace Lumora;

/// <summary>How the names of special players look; the code is their kind.</summary>
public sealed class SpecialUserData : IAsset
{
    /// <summary>RRGGBB or RRGGBBAA.</summary>
    public string nicknameColor = "";

    /// <summary>The icon, an extra resource.</summary>
    public short imageCode;

    /// <summary>Counted from 1.</summary>
    public short effectCode;
}
