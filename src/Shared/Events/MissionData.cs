namespace Lumora;

/// <summary>A mission of the day or of the week.</summary>
public sealed class MissionData : MissionAsset
{
    /// <summary>An extra resource.</summary>
    public short conditionIcon;
}
