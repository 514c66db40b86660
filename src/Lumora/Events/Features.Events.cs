namespace Lumora;

internal static partial class Features
{
    /// <summary>Missions, events and the season pass.</summary>
    private static Feature Events => new()
    {
        Tables =
        [
            new(MissionDetailControl.Open, MissionDetailControl.Close),
            new(MissionDataControl.Open, MissionDataControl.Close),
            new(EventMissionDataControl.Open, EventMissionDataControl.Close),
            new(EventManagementControl.Open, EventManagementControl.Close),
            new(CollectEventDataControl.Open, CollectEventDataControl.Close),
            new(PremiumPassRewardControl.Open, PremiumPassRewardControl.Close),
            new(FreePassRewardControl.Open, FreePassRewardControl.Close),
            new(PassMissionControl.Open, PassMissionControl.Close),
            new(StarPassControl.Open, StarPassControl.Close),
        ],
        Login =
        [
            new("collect event", Anyway(CollectEventControl.GetCollectEventInfo)),
            new("event missions", Anyway(EventMissionControl.GetEventMissionList)),
            new("missions", Anyway(MissionControl.GetMissionList)),
            new("season pass", Anyway(StarPassControl.GetStarPassState)),
        ],
        Logout = [MissionControl.Close, EventMissionControl.Close, CollectEventControl.Close, StarPassControl.ForgetPlayer],
        Pushes =
        {
            ["updateMissionProgress"] = static push => MissionProgress.Tell([.. push.Records<MissionInfo>()]),
        },
    };

    /// <summary>The login goes on without it, and the lobby asks again.</summary>
    private static Action<Action<int>> Anyway(Action<Action<int>> ask) => done => ask(_ => done(GameControl.Succeeded));
}
