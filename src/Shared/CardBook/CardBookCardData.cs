namespace Lumora;

/// <summary>A card that has been in somebody's hands, at its highest grade.</summary>
public sealed class CardBookCardData
{
    public int cardID;
    public CardGrade grade;

    /// <summary>When it entered the book.</summary>
    public long createdAt;
}
