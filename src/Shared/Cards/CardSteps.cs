namespace Lumora;

/// <summary>The steps by which a card rises: the levels of a grade, then those of the next one.</summary>
public static class CardSteps
{
    public const int LevelsOfGrade = 5, LevelsOfHighest = 100;

    /// <summary>The code by which tables name a step, from 0 on.</summary>
    public static int CodeOf(CardGrade grade, int level) => (int)grade * LevelsOfGrade + level - 1;
}
