namespace Lumora;

/// <summary>How many points the player has saved.</summary>
public sealed class PointRewardInfo
{
    /// <summary>The row of <see cref="PointRewardData"/>.</summary>
    public short pointDataCode;
    public int point;
}
