using System.Collections;
using System.Globalization;

namespace Lumora;

/// <summary>What there is to do today, this week and in events, and what it gives.</summary>
public sealed class MissionPopup : Popup<MissionPopup.Params>, IMissionList
{
    /// <summary>The pages.</summary>
    public enum TAP
    {
        Daily,
        Weekly,
        Event,
        SpecialEvent,
    }

    public new sealed class Params : Popup.Params
    {
        /// <summary>The page that comes first.</summary>
        public TAP tab;
    }

    private const int ForNewPlayers = 70003010, ForThoseWhoComeBack = 70003011;
    private const double SecondsBetween = 0.04;

    public ToggleGroup tabs = null!;

    /// <summary>There is something to claim behind a tab.</summary>
    public Badge[] newMark = [];

    /// <summary>Day and time left, for what ends with the day or the week.</summary>
    public SceneObject time = null!;
    public Text currentDate = null!, emptyText = null!;
    public Countdown remainTime = null!;

    /// <summary>Fades the rows of another tab in.</summary>
    public AnimationPlayer rows = null!;

    /// <summary>The missions of the day or the week, and the banners of events.</summary>
    public RecyclingList list = null!, eventList = null!;

    private List<PlayerMission> shown = [];
    private double shownAt;

    private MissionControl.EVENT_TYPE? Missions =>
        tabs.ChosenIndex <= (int)MissionControl.EVENT_TYPE.Weekly ? (MissionControl.EVENT_TYPE)tabs.ChosenIndex : null;

    public double StartOf(PlayerMission mission) => shownAt + shown.IndexOf(mission) * SecondsBetween;

    public void OnTab()
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        ShowTab();
        rows.ForcePlay(rewind: true);
    }

    public void OnGo(PlayerMission mission)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        MissionAssist.Go(this, mission);
    }

    public void OnReceive(PlayerMission mission, MissionItem row)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        StartTask(Receive(mission, row));
    }

    protected override void OnStart() => EventManagementAssist.Follow(this, () => ShowMissions());

    protected override void OnBuild()
    {
        base.OnBuild();
        tabs.ChosenIndex = (int)(Given.tab == TAP.SpecialEvent && EventManagementControl.SpecialEvent is null ? TAP.Event : Given.tab);
        ShowTab();
    }

    private void ShowTab()
    {
        shownAt = Clock.RealTime;
        ShowMissions(toStart: true);
    }

    private void ShowMissions(bool toStart = false)
    {
        List<EventManagementControl.Data> events = EventManagementControl.DisplayList;
        ShowSpecialTab(events.Find(static it => it.IsSpecialEventType));
        newMark[(int)TAP.Daily].Show(MissionControl.IsCompleted(MissionControl.EVENT_TYPE.Daily, MISSION_RESULT_TPYE.ActiveReward) ? 1 : 0);
        newMark[(int)TAP.Weekly].Show(MissionControl.IsCompleted(MissionControl.EVENT_TYPE.Weekly, MISSION_RESULT_TPYE.ActiveReward) ? 1 : 0);
        newMark[(int)TAP.Event].Show(events.Count(static it => it is { IsSpecialEventType: false, IsNew: true }));

        list.Object.SetActive(Missions is not null);
        eventList.Object.SetActive(Missions is null);
        shown = Missions is { } type ? MissionControl.GetDisplayList(type) : [];
        list.Show(shown, toStart);
        events = Missions is null ? events.FindAll(it => it.IsSpecialEventType == (tabs.ChosenIndex == (int)TAP.SpecialEvent)) : [];
        eventList.Show(events, toStart);
        emptyText.Object.SetActive(Missions is null && events.Count == 0);
        time.SetActive(Missions is not null);
        if (Missions is not { } running)
            return;
        currentDate.Value = TimeControl.CurrentTime.ToString("yyyy. MM. dd.", CultureInfo.InvariantCulture);
        remainTime.Run(MissionControl.GetEndTime(running), () => StartTask(Renew()));
    }

    /// <summary>The last tab is there for new players, and for those who come back.</summary>
    private void ShowSpecialTab(EventManagementControl.Data? special)
    {
        Badge tab = newMark[(int)TAP.SpecialEvent];
        tab.Object.SetActive(special is not null);
        if (special is null)
        {
            if (tabs.ChosenIndex == (int)TAP.SpecialEvent)
                tabs.ChosenIndex = (int)TAP.Event;
            return;
        }
        foreach (Text text in tab.Object.GetAllInChildren<Text>(includeInactive: true))
            text.Value = LocaleControl.GetString(special.EventType == EventManagementType.NEWBIE ? ForNewPlayers : ForThoseWhoComeBack);
        tab.Show(special.IsNew ? 1 : 0);
    }

    /// <summary>The day or the week is over: asks until the new missions are there.</summary>
    private IEnumerator Renew()
    {
        while (MissionControl.IsOver)
        {
            Flow<int> load = new();
            MissionControl.GetMissionList(load.End);
            yield return load;
            if (MissionControl.IsOver)
                yield return Until.RealSeconds(MissionAssist.SecondsBetweenTries);
        }
        ShowTab();
    }

    private IEnumerator Receive(PlayerMission mission, MissionItem row)
    {
        Flow<bool> claim = MissionAssist.Claim(this, mission, row.Collect);
        yield return claim;
        if (claim.Answer)
        {
            list.Refresh();
            yield return StartTask(list.CloseRows(index => shown[index] == mission));
        }
        ShowMissions();
    }
}
