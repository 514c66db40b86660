namespace Lumora;

/// <summary>Somebody who fills an empty place in a league.</summary>
public sealed class NpcData : IAsset
{
    /// <summary>A text code.</summary>
    public int nickname;
    public int profileCode;
}
