/*
 * Compares two cards for sorting, negative putting l first; both grade orders share one method and
 * differ in the sign of direction.
 */
namespace Lumora;

// The orders of card lists. The player's leader card leads those by grade.
public static partial class InventoryControl
{
    public static int CompareWithNewest(CardItem l, CardItem r) =>
        l.ObjectID != r.ObjectID ? r.ObjectID.CompareTo(l.ObjectID)
        : l.IsMaterialCard || r.IsMaterialCard ? l.CardID - r.CardID
        : l.SortCardIndex - r.SortCardIndex;

    public static int CompareWithHighGrade(CardItem l, CardItem r) => CompareWithGrade(l, r, 1);

    public static int CompareWithLowGrade(CardItem l, CardItem r) => CompareWithGrade(l, r, -1);

    private static int CompareWithGrade(CardItem l, CardItem r, int direction)
    {
        long leader = UserControl.LeaderCard;
        // Decided before direction applies, so the leader also heads the low order.
        if (l.ObjectID != r.ObjectID && (l.ObjectID == leader || r.ObjectID == leader))
            return l.ObjectID == leader ? -1 : 1;
        if (l.IsMaterialCard || r.IsMaterialCard)
            return l.CardID != r.CardID ? direction * (l.CardID - r.CardID) : l.ObjectID.CompareTo(r.ObjectID);
        // One grade outweighs level gaps below 100: with direction 1, grade 3 level 1 against
        // grade 2 level 99 gives -100 + 98 = -2, so l leads.
        int byGrade = direction * ((r.Grade - l.Grade) * 100 + r.Level - l.Level);
        return byGrade != 0 ? byGrade : l.SortCardIndex - r.SortCardIndex;
    }
}
