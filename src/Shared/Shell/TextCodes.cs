namespace Lumora;

/// <summary>Texts that are found by counting on: the name of a group has this code and the group's, and so on.</summary>
public static class TextCodes
{
    public const int GroupNames = 11_000_000, ArtistNames = 12_000_000, SongTitles = 13_000_000;

    /// <summary>What the artists of a group do.</summary>
    public const int Positions = 51003001;

    /// <summary>Says that a mission is done.</summary>
    public static int MissionDone(MISSION_CATEGORY_TYPE category) => category switch
    {
        MISSION_CATEGORY_TYPE.Daily => 70005107,
        MISSION_CATEGORY_TYPE.Weekly => 70005108,
        MISSION_CATEGORY_TYPE.Event => 70005109,
        MISSION_CATEGORY_TYPE.StarPass_Daily => 181450038,
        MISSION_CATEGORY_TYPE.StarPass_Weekly => 181450039,
        MISSION_CATEGORY_TYPE.Newbie => 70005110,
        MISSION_CATEGORY_TYPE.Comeback => 70005111,
        _ => 70005114,
    };
}
