namespace Lumora;

/// <summary>What became of an upgrade.</summary>
public sealed class CardIntensify
{
    public const int Success = 0, Failure = 1;

    /// <summary>One for every card that was used up.</summary>
    public int[]? intensifyResult;

    /// <summary>The upgraded card as it is now.</summary>
    public Card? card;
}
