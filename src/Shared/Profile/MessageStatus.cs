/*
 * A Message whose status is never set is UNCONFIRMED, because that member is 0.
 */
namespace Lumora;

public enum MessageStatus
{
    UNCONFIRMED,
    OPENED,
    DELETED,
    EXPIRED,
}
