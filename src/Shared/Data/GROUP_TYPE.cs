/*
 * Values of GroupData.groupType, which can also be null; SOLO is 0.
 */
namespace Lumora;

public enum GROUP_TYPE
{
    SOLO,
    GROUP,
}
