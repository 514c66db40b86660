/*
 * Names the two deck choices of a rehearsal; MY is zero and therefore what an unset value gives.
 */
namespace Lumora;

public enum RehearsalDeck
{
    MY,
    SPECIAL,
}
