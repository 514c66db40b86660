namespace Lumora;

/// <summary>What a player reached in one song within a single month, as the server sends it.</summary>
public sealed class MyRecord : Record
{
    /// <summary>Such as "202612".</summary>
    public string yearMonth = "";

    /// <summary>The deck of the best play.</summary>
    public LeaderCard[] cards = [];
}
