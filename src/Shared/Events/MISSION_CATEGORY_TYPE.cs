/*
 * Tells in which table the code of a MissionInfo finds its row.
 */
namespace Lumora;

public enum MISSION_CATEGORY_TYPE
{
    Daily,
    Weekly,
    Event,
    StarPass_Daily,
    StarPass_Weekly,
    Newbie,
    Comeback,
    MusicContent,

    /// <summary>Any of them.</summary>
    Max,
}
