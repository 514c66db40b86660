namespace Lumora;

/// <summary>A card that the player owns, as the server sends it.</summary>
public sealed class Card
{
    public long objectID;
    public int cardID;
    public CardGrade grade;
    public short level;
    public int score;
    public int energy;
    public bool isEquip, isLock;
}
