namespace Lumora.Server;

/// <summary>The stage that a player is on, and what came of the last one.</summary>
public sealed partial class StageState
{
    /// <summary>The number of the newest stage.</summary>
    public int ID;

    /// <summary>It waits for its completion.</summary>
    public bool IsOpen;

    public StageKind Kind;
    public short Music;
    public Difficult Difficult;
    public long StartedAt;

    /// <summary>The answer to the completion, for a game that did not get it.</summary>
    public StageCompleteResponse? Answer;

    /// <summary>The last song may be followed by a bonus play, which costs nothing.</summary>
    public bool IsBonusDue;

    /// <summary>The next song needs no headphone.</summary>
    public bool IsFreePlayDue;

    /// <summary>Its reward was given once more.</summary>
    public bool IsRewardedTwice;

    /// <summary>The challenge of the day; null when there was none, or when it is over.</summary>
    public Challenge? Challenge;

    /// <summary>The stage is a try at it.</summary>
    public bool IsTry;

    /// <summary>What the stage is a try at, where the challenge of another day has come since.</summary>
    public Challenge? Tried;

    /// <summary>The last days that had one.</summary>
    public List<DateOnly> ChallengeDays = [];
}
