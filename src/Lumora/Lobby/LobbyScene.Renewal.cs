/*
 * Looks for missions, passes and calendars that have run out and loads them again. OnUpdate calls
 * FetchWhatIsOver every frame; nextLook and isFetching hold it back.
 */
namespace Lumora;

// What ends while the player stands in the lobby is fetched anew.
public partial class LobbyScene
{
    private const float SecondsBetweenLooks = 5;

    /// <summary>
    /// The order is the priority. If missions and the star pass are both over, missions load first
    /// and the pass waits for a later look.
    /// </summary>
    private static readonly (Func<bool> IsOver, Action<Action<int>> Load)[] Lasting =
    [
        (static () => MissionControl.IsOver, MissionControl.GetMissionList),
        (static () => EventMissionControl.IsOver, EventMissionControl.GetEventMissionList),
        (static () => StarPassControl.IsOver, StarPassControl.Renew),
        (static () => CollectEventControl.IsOver, CollectEventControl.GetCollectEventInfo),
        (static () => EventAttendanceControl.IsChangeDay, EventAttendanceControl.Renew),
        (static () => PlaytimeAttendanceControl.IsOver,
            static done => PlaytimeAttendanceControl.GetPlaytimeAttendanceInfo(done).setExternalOption(ApiExceptControl.FLAG_OPTIONAL)),
    ];

    private double nextLook;
    private bool isFetching;

    /// <summary>One after the other, and only while nothing else is going on.</summary>
    private void FetchWhatIsOver()
    {
        if (isFetching || Clock.RealTime < nextLook || IsGreeting || !LoginControl.IsLogined || Popup.OpenCount > 0 || LoadingIndicator.IsWaiting)
            return;
        // Set even when nothing turns out to be over, so the checks run at most once in five
        // seconds.
        nextLook = Clock.RealTime + SecondsBetweenLooks;
        foreach ((Func<bool> isOver, Action<Action<int>> load) in Lasting)
        {
            if (!isOver())
                continue;
            // Raised before the call, because an answer that came at once would otherwise be
            // overwritten and block further looks.
            isFetching = true;
            load(_ => isFetching = false);
            return;
        }
    }
}
