/*
 * Shows daily and weekly missions in one list and event banners in another, with one of the two
 * visible by the chosen tab. ShowTab restarts the bars and goes to the start; ShowMissions alone
 * brings marks, lists and countdown up to date, as after a claim. When the countdown ends, Renew
 * fetches missions until the day is no longer over, then calls ShowTab.
 */
using System.Collections;

namespace Lumora;

/// <summary>What there is to do today, this week and in events, and what it gives.</summary>
public sealed class MissionPopup : Popup<MissionPopup.Params>
{
    /// <summary>The pages.</summary>
    public enum TAP
    {
        /// <summary>
        /// The values are the indexes of tabs and newMark, and the first two must equal those of
        /// MissionControl.EVENT_TYPE, to which Chosen casts them.
        /// </summary>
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

    public ToggleGroup tabs = null!;

    /// <summary>There is something to claim behind a tab.</summary>
    public Badge[] newMark = [];

    /// <summary>Day and time left, for what ends with the day or the week.</summary>
    public SceneObject time = null!;
    public Text currentDate = null!, emptyText = null!;
    public Countdown remainTime = null!;

    /// <summary>Those of the day or the week.</summary>
    public MissionList missions = null!;

    /// <summary>The banners of events.</summary>
    public RecyclingList eventList = null!;

    /// <summary>
    /// Null on the pages of events: index 1 gives Weekly, 2 and 3 give null.
    /// </summary>
    private MissionControl.EVENT_TYPE? Chosen =>
        tabs.ChosenIndex <= (int)MissionControl.EVENT_TYPE.Weekly ? (MissionControl.EVENT_TYPE)tabs.ChosenIndex : null;

    public void OnTab()
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        ShowTab();
        missions.Turn();
    }

    protected override void OnStart()
    {
        // The list has no way of its own to claim, so both callbacks must be set before a reward
        // is clicked.
        missions.Claim = (mission, collect) => MissionAssist.Claim(this, mission, collect);
        missions.Claimed = () => ShowMissions();
        EventManagementAssist.Follow(this, () => ShowMissions());
    }

    protected override void OnBuild()
    {
        base.OnBuild();
        // Without a special event its tab is hidden, so the page of ordinary events comes first
        // instead.
        tabs.ChosenIndex = (int)(Given.tab == TAP.SpecialEvent && EventManagementControl.SpecialEvent is null ? TAP.Event : Given.tab);
        ShowTab();
        MissionControl.Praise();
    }

    private void ShowTab()
    {
        // Comes before the rows are shown, because they read their start time in Show.
        missions.Begin();
        ShowMissions(toStart: true);
    }

    private void ShowMissions(bool toStart = false)
    {
        List<EventManagementControl.Data> events = EventManagementControl.DisplayList;
        // Must run before Chosen and the index are read below, since it may move the choice to
        // another tab.
        ShowSpecialTab(events.Find(static it => it.IsSpecialEventType));
        newMark[(int)TAP.Daily].Show(MissionControl.IsCompleted(MissionControl.EVENT_TYPE.Daily, MISSION_RESULT_TPYE.ActiveReward) ? 1 : 0);
        newMark[(int)TAP.Weekly].Show(MissionControl.IsCompleted(MissionControl.EVENT_TYPE.Weekly, MISSION_RESULT_TPYE.ActiveReward) ? 1 : 0);
        // Counts the events with something new, where the marks of day and week only say 1 or 0.
        newMark[(int)TAP.Event].Show(events.Count(static it => it is { IsSpecialEventType: false, IsNew: true }));

        missions.list.Object.SetActive(Chosen is not null);
        eventList.Object.SetActive(Chosen is null);
        missions.Show(Chosen is { } type ? MissionControl.GetDisplayList(type) : [], toStart);
        // The special tab keeps only special events and the event tab only the others; for day and
        // week the hidden banner list is emptied.
        events = Chosen is null ? events.FindAll(it => it.IsSpecialEventType == (tabs.ChosenIndex == (int)TAP.SpecialEvent)) : [];
        eventList.Show(events, toStart);
        emptyText.Object.SetActive(Chosen is null && events.Count == 0);
        time.SetActive(Chosen is not null);
        if (Chosen is not { } running)
            return;
        currentDate.Value = TimeControl.LongDate(TimeControl.CurrentTime);
        // The weekly page counts down to the end of the week, which can be days after the daily
        // one.
        remainTime.Run(MissionControl.GetEndTime(running), () => StartTask(Renew()));
    }

    /// <summary>The last tab is there for new players, and for those who come back.</summary>
    private void ShowSpecialTab(EventManagementControl.Data? special)
    {
        Badge tab = newMark[(int)TAP.SpecialEvent];
        tab.Object.SetActive(special is not null);
        if (special is null)
        {
            // The tab is about to vanish, so the choice leaves it first; the caller then fills the
            // page of ordinary events.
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
            // MissionControl sets the end of the day anew when it takes a list. If it is still
            // over, no list came, and the next try waits.
            if (MissionControl.IsOver)
                yield return Until.RealSeconds(MissionAssist.SecondsBetweenTries);
        }
        ShowTab();
    }
}
