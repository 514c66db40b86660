namespace Lumora;

/// <summary>Difficulty and stars in one number: difficulty x 3 + stars - 1.</summary>
public enum ScoreGrade
{
    None = -1,
    EASY_ONE_STAR,
    EASY_TWO_STAR,
    EASY_THREE_STAR,
    NORMAL_ONE_STAR,
    NORMAL_TWO_STAR,
    NORMAL_THREE_STAR,
    HARD_ONE_STAR,
    HARD_TWO_STAR,
    HARD_THREE_STAR,
}
