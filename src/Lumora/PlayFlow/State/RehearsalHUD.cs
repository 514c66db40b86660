/*
 * On/off choice for a rehearsal's HUD; HUD_ON comes first, so default(RehearsalHUD) means on, not
 * off.
 */
namespace Lumora;

public enum RehearsalHUD
{
    HUD_ON,
    HUD_OFF,
}
