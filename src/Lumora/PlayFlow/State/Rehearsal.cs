/*
 * Tells a standard play from a rehearsal; STANDARD is zero, so an unset value means no rehearsal.
 */
namespace Lumora;

public enum Rehearsal
{
    STANDARD,
    REHEARSAL,
}
