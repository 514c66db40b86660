using System.Collections;

namespace Lumora;

/// <summary>The missions on the screen, and what happens when the player goes to do one or claims what it gives.</summary>
public static class MissionAssist
{
    /// <summary>The server is asked again when it has not answered.</summary>
    public const float SecondsBetweenTries = 5;

    private const int Failed = -1000;

    /// <param name="callback">Told whether the player left by the main button; also when there was nothing to show.</param>
    /// <param name="type">The page that comes first.</param>
    public static Flow<bool> Open(Action<bool>? callback, MissionPopup.TAP type) => Flow.Run<bool>(flow => Steps(flow, type), callback);

    /// <summary>Lets the marks at the ways to the missions look again.</summary>
    public static void Announce() => BroadcastTunnel<string, object[]>.Notify("com.vexmoor.lobby.missionNewMark", null);

    /// <summary>Leads to where a mission can be done, or says what it asks for.</summary>
    /// <param name="list">Closes when the way leads on.</param>
    /// <param name="mission">It is not done yet.</param>
    /// <param name="takeListener">Gives whoever wants to hear how the link went.</param>
    public static void Go(Popup list, PlayerMission mission, Func<Action<UriExecuteControl.URI_RESULT>?>? takeListener = null)
    {
        int? words = mission.Type switch
        {
            MissionType.DAILY_MISSION_CLEAR => PopupCodes.MISSION_DAILY_CLEAR,
            MissionType.DAILY_MISSION_CLEAR_FOR_WEEKLY => PopupCodes.MISSION_WEEKLY_DAILY_CLEAR,
            MissionType.AD_WATCH => PopupCodes.MISSION_WEEKLY_AD,
            MissionType.WEEKLY_MISSION_CLEAR => PopupCodes.MISSION_WEEKLY_CLEAR,
            _ => null,
        };
        if (words is { } code)
            list.StepAside(ViewControl.Ask(code, mission.assetData.CompleteCount));
        else if (mission.Link is { } link)
        {
            Action<UriExecuteControl.URI_RESULT>? listener = takeListener?.Invoke();
            list.Close();
            UriExecuteControl.OpenUri(link, external: false, listener);
        }
    }

    /// <summary>Claims what a mission gives and shows it. The list steps aside meanwhile.</summary>
    /// <param name="list">Where it was pressed.</param>
    /// <param name="mission">It is done.</param>
    /// <param name="collect">What is seen before the reward comes.</param>
    /// <returns>Answers whether it was given.</returns>
    public static Flow<bool> Claim(Popup list, PlayerMission mission, Func<IEnumerator> collect) => Flow.Run<bool>(flow => Claim(flow, list, mission, collect));

    /// <summary>Fetches missions and how far the player is. A failure leaves everything as it was.</summary>
    internal static void Load(Func<Action<NetworkHandler, List<MissionInfo>?>?, NetworkHandler> ask, Action<List<MissionInfo>> take, Action<int>? callback)
        => ask((handle, list) =>
    {
        if (list is not null)
            take(list);
        callback?.Invoke(handle.isSucceed ? GameControl.Succeeded : Failed);
    }).setExternalOption(ApiExceptControl.FLAG_OPTIONAL);

    private static IEnumerator Steps(Flow<bool> flow, MissionPopup.TAP type)
    {
        if (MissionControl.IsOver)
        {
            Flow<int> load = new();
            MissionControl.GetMissionList(load.End);
            yield return LoadingIndicator.While(load);
        }
        PopupAnswer answer = ViewControl.Ask("Custom/Popup_Mission", new MissionPopup.Params { tab = type });
        yield return answer;
        flow.End(answer.IsOk);
    }

    private static IEnumerator Claim(Flow<bool> flow, Popup list, PlayerMission mission, Func<IEnumerator> collect)
    {
        List<RecentProvide>? given = null;
        NetworkHandler call = Mission.getMissionReward((_, rewards) => given = rewards, mission.info.progressId);
        yield return LoadingIndicator.While(call);
        if (call.isSucceed)
        {
            yield return list.Undisturbed(collect());
            yield return list.StepAside(RewardRoad.Show(given));
            flow.End(true);
        }
        else if (call.code == ResponseCode.NOT_EXISTS_MISSION)
        {
            yield return list.StepAside(ViewControl.Ask(PopupCodes.NOT_EXISTS_MISSION_POPUP));
            Flow<int> load = new();
            if (mission.info.eventCode == 0)
                MissionControl.GetMissionList(load.End);
            else
                EventMissionControl.GetEventMissionList(load.End);
            yield return LoadingIndicator.While(load);
        }
    }
}
