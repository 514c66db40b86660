namespace Lumora;

/// <summary>How the player sorts the groups. A filter also leaves out those that it is not about.</summary>
public enum GroupSortType
{
    ALPHABET = 200,
    GROUP_DEBUT_DATE,
    GROUP_DEBUT_DATE_OLD,
    FILTER_SOLO = 300,
    FILTER_GROUP,
    FILTER_OFTEN_PLAY,
}
