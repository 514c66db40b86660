namespace Lumora;

/// <summary>How the player sorts the songs. A filter also leaves out those that it is not about.</summary>
public enum MusicSortType
{
    NEW_SONG,
    DIFFICULTY_ASC,
    DIFFICULTY_DESC,
    RELEASE_DATE,
    MUSIC_TYPE,
    ALPHABET,
    FILTER_SOLO = 100,
    FILTER_GROUP,
    FILTER_MY_OFTEN_PLAY,
    FILTER_BONUS,
    FILTER_ACHIEVEMENT,
    FILTER_WITHOUT_ACHIEVEMENT,
    FILTER_WORLD_OFTEN_PLAY = 150,
    FILTER_WORLD_FAVORITE_PLAY,
}
