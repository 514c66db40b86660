/*
 * Boils the rules for sets down to points by grade and the sum that one set can earn. Open has the
 * base load the table first, because the loop reads Map; Close empties both results along with it.
 */
namespace Lumora;

/// <summary>What sets earn when their cards reach a grade.</summary>
public abstract class CollectionPointDataControl : Catalogue<short, CollectionPointData, CollectionPointDataControl.Data>
{
    private const short Sets = 1;

    public sealed class Data(CollectionPointData model) : IEntry<CollectionPointData, Data>
    {
        public static Data Of(CollectionPointData row) => new(row);

        public short Code => model.code;

        public short CollectionPointType => model.collectionPointType;

        /// <summary>
        /// A rule without a grade falls under the grade of value 0.
        /// </summary>
        public CardGrade CardGrade => (CardGrade)(model.cardGrade ?? 0);

        public int PointValue => model.pointValue;
    }

    /// <summary>The points of each grade.</summary>
    public static Dictionary<CardGrade, int> BasicGradePoint { get; private set; } = [];

    /// <summary>What one set can earn.</summary>
    public static int ThemeTotalPoint { get; private set; }

    public static new void Open()
    {
        Catalogue<short, CollectionPointData, Data>.Open();
        foreach (Data rule in Map.Values.Where(static it => it.CollectionPointType == Sets))
        {
            BasicGradePoint[rule.CardGrade] = rule.PointValue;
            // Grades add up: rules of 10 and 20 points make 30. The sum grows from its old value,
            // so Close must come before another Open.
            ThemeTotalPoint += rule.PointValue;
        }
    }

    public static new void Close()
    {
        Catalogue<short, CollectionPointData, Data>.Close();
        BasicGradePoint = [];
        ThemeTotalPoint = 0;
    }
}
