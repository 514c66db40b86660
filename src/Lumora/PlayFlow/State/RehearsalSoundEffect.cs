/*
 * On/off choice for a rehearsal's sound effects; on is 0 and off is 1, the reverse of a bool cast
 * to int.
 */
namespace Lumora;

public enum RehearsalSoundEffect
{
    SE_ON,
    SE_OFF,
}
