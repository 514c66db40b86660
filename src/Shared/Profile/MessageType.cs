/*
 * Values follow the order of the members, so a Message without a set type reads as CARD, 0.
 */
namespace Lumora;

public enum MessageType
{
    CARD,
    NOTICE,
    EVENT,
    GIFT,
}
