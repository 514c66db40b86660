namespace Lumora;

/// <summary>What upgrades cost and how likely they succeed, for a card of each grade and level with every other one.</summary>
public abstract class CardIntensifyControl : Catalogue<short, CardIntensifyData, CardIntensifyControl.Data>
{
    /// <summary>Cards that only strengthen others cost nothing.</summary>
    public const int MaterialIntensifyPrice = 0;

    /// <param name="Rate">The chance in percent.</param>
    /// <param name="Price">In rhythm points.</param>
    public sealed record Item(double Rate, int Price);

    /// <summary>One card with everything that it can be upgraded with, by the codes of that.</summary>
    public sealed class Data : Dictionary<short, Item>, IEntry<CardIntensifyData, Data>
    {
        public static Data Of(CardIntensifyData row)
        {
            Data items = [];
            for (CardGrade grade = CardGrade.C; grade <= CardGrade.R; grade++)
                for (short level = 1; GetCode(grade, level) is var code and not -1; level++)
                    items.Add(code, new(row.Rate(grade, level), row.Price(grade, level)));
            return items;
        }
    }

    public static Item? Find(short code, short subCode) => Find(code)?.GetValueOrDefault(subCode);

    public static Data? Find(CardGrade grade, short level) => Find(GetCode(grade, level));

    public static Item? Find(CardGrade grade, short level, CardGrade subGrade, short subLevel) => Find(GetCode(grade, level), GetCode(subGrade, subLevel));

    /// <summary>All grades and levels in one row of numbers; -1 for a level that the grade doesn't have.</summary>
    public static short GetCode(CardGrade grade, short level) =>
        grade is >= CardGrade.C and <= CardGrade.R && level >= 1 && level <= (grade == CardGrade.R ? CardSteps.LevelsOfHighest : CardSteps.LevelsOfGrade)
            ? (short)CardSteps.CodeOf(grade, level)
            : (short)-1;
}
