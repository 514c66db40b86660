/*
 * Decides whether a rehearsal's anniversary bonus includes the song's ReleaseBonusValue;
 * GameControl counts it only for RELEASE_ON, otherwise 0.
 */
namespace Lumora;

public enum RehearsalRelease
{
    RELEASE_ON,
    RELEASE_OFF,
}
