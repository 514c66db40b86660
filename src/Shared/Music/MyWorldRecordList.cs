namespace Lumora;

/// <summary>What a player has reached in a song within a season of world records; without a play the list is empty.</summary>
public sealed class MyWorldRecordList : MyRecordList
{
    /// <summary>0 for the first place; -1 for none.</summary>
    public int rank = -1;

    /// <summary>Everybody who has played the song in the season.</summary>
    public int musicPlayCount;

    /// <summary>Songs of the season in which the player is among the best.</summary>
    public int achievementCount;

    /// <summary>What they bring together, if they stay so.</summary>
    [Goods(Picture = "icon", Quantity = "quantity", Most = 5)] public Goods[] rewards = [];
}
