/*
 * Tells a guest's login from a membership's; an unset field reads GUEST.
 */
namespace Lumora;

public enum AuthProvider
{
    GUEST,
    MEMBERSHIP,
}
