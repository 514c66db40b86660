namespace Lumora;

/// <summary>The card by which others know a player.</summary>
public sealed class LeaderCard
{
    public int cardID;
    public CardGrade grade;
    public short level;
}
