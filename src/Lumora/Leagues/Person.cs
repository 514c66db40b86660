namespace Lumora;

/// <summary>A player in a ranking. What the server's record says can change while it is shown.</summary>
public sealed class Person
{
    private User data = null!;

    public Person(User data) => SetData(data);

    public long ObjectID => data.objectID;

    public string Name => data.nickname;

    public short SpecialUserCode => data.specialUserCode;

    /// <summary>-1 for no picture.</summary>
    public int ProfileCode => data.profileCode ?? -1;

    /// <summary>The card by which the player is known; null for none.</summary>
    public InventoryControl.CardItem? CardItem { get; private set; }

    /// <summary>The group of that card; -1 for none.</summary>
    public int EmblemGroupCode => CardItem?.Card?.GroupCode ?? -1;

    /// <summary>A leader card that no table knows leaves the one before.</summary>
    public void SetData(User data)
    {
        this.data = data;
        if (data.leaderCard is { } leader && CardControl.Find(leader.cardID) is { } card)
            CardItem = new(card, leader.grade, leader.level);
    }
}
