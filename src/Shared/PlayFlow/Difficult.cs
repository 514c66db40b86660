/*
 * Numbers difficulties from 0, since ScoreGrade builds on them: HARD with two stars is 2 x 3 + 2 -
 * 1 = 7.
 */
namespace Lumora;

public enum Difficult
{
    EASY,
    NORMAL,
    HARD,
}
