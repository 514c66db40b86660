/*
 * Numbers the grades from C as 0 upwards, so that CardSteps.CodeOf can calculate with them.
 */
namespace Lumora;

public enum CardGrade
{
    EMPTY = -1,
    C,
    B,
    A,
    S,
    R,
    NON,
}
