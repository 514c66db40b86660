namespace Lumora.Server;

/// <summary>What a player has reached in songs.</summary>
public sealed class RecordsState
{
    public List<Record> Songs = [];
}
