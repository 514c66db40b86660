using System.Collections;

namespace Lumora;

/// <summary>The season passes on the screen.</summary>
public static class StarPassAssist
{
    private const int NewMissions = 103;

    /// <summary>Where it opens.</summary>
    public enum OPEN_TYPE
    {
        TIER_REWARD_VIEW,
        MISSION_VIEW,

        /// <summary>All passes of now, to choose one.</summary>
        BANNER = 3,
    }

    /// <summary>How it ended.</summary>
    public enum POPUP_EVENT_TYPE
    {
        /// <summary>There was nothing to show.</summary>
        EVENT_NULL,

        /// <summary>The player went on to something else.</summary>
        CLOSE,
        ON_BTN_X,
    }

    /// <param name="callback">Told how it ended.</param>
    /// <param name="type">What is shown of it.</param>
    /// <param name="starpassID">The pass; -1 for the first one of now.</param>
    public static Flow<POPUP_EVENT_TYPE> Open(Action<POPUP_EVENT_TYPE>? callback, OPEN_TYPE type, int starpassID = -1) =>
        Flow.Run<POPUP_EVENT_TYPE>(flow => Steps(flow, type, starpassID), callback);

    /// <summary>Fetches the passes anew when others have come, or other missions.</summary>
    public static Flow<int> Renew()
    {
        Flow<int> load = new();
        if (StarPassControl.IsOver)
            StarPassControl.GetStarPassState(load.End);
        else
            load.End(GameControl.Succeeded);
        return LoadingIndicator.While(load);
    }

    /// <summary>The day has ended while a popup shows passes: tells of its new missions, and asks until they are there.</summary>
    /// <param name="shown">The popup.</param>
    /// <param name="isOver">The pass has ended, too, and has none.</param>
    internal static IEnumerator Renew(Popup shown, bool isOver)
    {
        if (!isOver)
            yield return shown.StepAside(ViewControl.Ask(NewMissions));
        while (shown.IsOpened && StarPassControl.IsOver)
        {
            Flow<int> load = new();
            StarPassControl.Renew(load.End);
            yield return load;
            if (StarPassControl.IsOver)
                yield return Until.RealSeconds(MissionAssist.SecondsBetweenTries);
        }
    }

    private static IEnumerator Steps(Flow<POPUP_EVENT_TYPE> flow, OPEN_TYPE type, int starpassID)
    {
        yield return Renew();
        PopupAnswer answer;
        if (type == OPEN_TYPE.BANNER && StarPassControl.DisplayDatas.Count > 0)
            answer = ViewControl.Ask("Custom/Popup_Starpass_banner", new Popup.Params());
        else if ((starpassID < 0 ? StarPassControl.DisplayDatas.FirstOrDefault() : StarPassControl.GetDisplayData(starpassID)) is { } pass)
            answer = ViewControl.Ask("Custom/Popup_StarPass", new StarPassPopup.Params
            {
                title = pass.Row.Event?.EventName,
                pass = pass,
                openTabType = type == OPEN_TYPE.MISSION_VIEW ? StarPassPopup.TAB_TYPE.MISSION_VIEW : StarPassPopup.TAB_TYPE.TIER_REWARD_VIEW,
            });
        else
        {
            yield return ViewControl.Ask(PopupCodes.STAR_PASS_PERIOD);
            yield break;
        }
        yield return answer;
        flow.End(answer.IsX ? POPUP_EVENT_TYPE.ON_BTN_X : POPUP_EVENT_TYPE.CLOSE);
    }
}
