namespace Lumora;

/// <summary>Who somebody is beside a player; most are nobody else.</summary>
public enum SPECIAL_USER_TYPE
{
    NORMAL,
    SPECIAL_USER1,
    SPECIAL_USER2,
}
