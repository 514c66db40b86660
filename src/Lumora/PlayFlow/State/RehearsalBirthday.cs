/*
 * Decides whether a rehearsal's anniversary bonus includes the song's BirthdayBonusValue, which
 * GameControl adds independently of the release bonus.
 */
namespace Lumora;

public enum RehearsalBirthday
{
    BIRTHDAY_ON,
    BIRTHDAY_OFF,
}
