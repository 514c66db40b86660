/*
 * Passes each mission to the control that keeps its category, which takes the progress and gives
 * back a way to read the name. From status and progress it then decides on a notice. Notices of
 * opened missions are gathered and added after the loop, so they follow those of finished ones.
 */
namespace Lumora;

/// <summary>What the server says of missions with its answers.</summary>
internal static class MissionProgress
{
    /// <summary>Tells of missions that are done, and then of those that have just opened.</summary>
    public static void Tell(MissionInfo[] missions)
    {
        List<(LocalNoticeControl.TitleType, Func<string>)> opened = [];
        foreach (MissionInfo mission in missions)
        {
            // This call also updates the stored mission, so it has to run even when no notice
            // follows.
            Func<string>? title = mission.category switch
            {
                MISSION_CATEGORY_TYPE.Daily or MISSION_CATEGORY_TYPE.Weekly => MissionControl.GetTitleAndRefreshMissionInfo(mission),
                MISSION_CATEGORY_TYPE.Event or MISSION_CATEGORY_TYPE.Newbie or MISSION_CATEGORY_TYPE.Comeback =>
                    EventMissionControl.GetTitleAndRefreshMissionInfo(mission),
                MISSION_CATEGORY_TYPE.StarPass_Daily or MISSION_CATEGORY_TYPE.StarPass_Weekly => StarPassControl.GetTitleAndRefreshMissionInfo(mission),
                MISSION_CATEGORY_TYPE.MusicContent => MusicContentsMissionControl.GetTitleAndRefreshMissionInfo(mission),
                _ => null,
            };
            // Null for a category not listed above, or when the control has no name to give; the
            // mission then gets no notice.
            if (title is null)
                continue;
            // The cast needs TitleType to have the same numbers as the mission categories.
            if (mission.status == MISSION_RESULT_TPYE.ActiveReward)
                LocalNoticeControl.AddLocalNotice((LocalNoticeControl.TitleType)mission.category, title);
            else if (mission is { status: MISSION_RESULT_TPYE.Progress, progress: 0, category: MISSION_CATEGORY_TYPE.Newbie })
                opened.Add((LocalNoticeControl.TitleType.NewbiEventMissionOpen, title));
            else if (mission is { status: MISSION_RESULT_TPYE.Progress, progress: 0, category: MISSION_CATEGORY_TYPE.Comeback })
                opened.Add((LocalNoticeControl.TitleType.CombackEventMissionOpen, title));
        }
        foreach ((LocalNoticeControl.TitleType type, Func<string> title) in opened)
            LocalNoticeControl.AddLocalNotice(type, title);
    }
}
