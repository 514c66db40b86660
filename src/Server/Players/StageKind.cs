namespace Lumora.Server;

/// <summary>What a play counts for.</summary>
public enum StageKind
{
    /// <summary>The player's records and the league of the week.</summary>
    Song,

    /// <summary>Nothing.</summary>
    Rehearsal,

    /// <summary>The league that plays another song each day.</summary>
    Lumora,
    Arena,
}
