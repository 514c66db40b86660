namespace Lumora;

/// <summary>What a player has reached so far.</summary>
public sealed class StageStatusResponse
{
    public Record[] musicList = [];

    /// <summary>Null for none.</summary>
    public Challenge? challenge;

    /// <summary>The month of the best scores, such as 202612.</summary>
    public int yearMonth;
}
