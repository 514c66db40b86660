/*
 * Shows one event's missions under a tab for all groups and further tabs for single groups.
 * OnBuild fills groups and tabs, then ShowTab notes the time and calls ShowMissions, which turns
 * the chosen groups into lines for the recycling list. Tab 0 stands for all, tab n for groups[n -
 * 1]. Update calls ShowHeading when another line comes to the top, and starts Renew when the
 * missions are over. Receive claims a reward and then has ShowMissions build the lines again.
 */
using System.Collections;

namespace Lumora;

/// <summary>The missions of one event, all together or group by group.</summary>
public sealed class MissionEventDetailPopup : Popup<MissionEventDetailPopup.Params>, IMissionList
{
    public new sealed class Params : Popup.Params
    {
        public EventManagementControl.Data running = null!;

        /// <summary>The group that comes first; 0 for all.</summary>
        public int group;

        /// <summary>Hears how the player leaves. Whoever goes to do a mission takes it along.</summary>
        public Action<UriExecuteControl.URI_RESULT>? left;
    }

    private const int All = 40405000, MostTabs = 5;
    private const double SecondsBetween = 0.04;

    /// <summary>Of the tabs: as many as fit share the strip, more of them scroll.</summary>
    private const float StripWidth = 864, TabWidth = 172;

    public Image headerImage = null!, closing = null!;
    public Countdown remainedText = null!;
    public Text endText = null!;
    public ScrollView tabScroll = null!;
    public ToggleGroup tabs = null!;
    public SceneObject tab = null!;

    /// <summary>Fades the rows of another tab in.</summary>
    public AnimationPlayer rows = null!;

    /// <summary>Names the group in view.</summary>
    public MissionGroupHeading heading = null!;
    public RecyclingList list = null!;

    private readonly List<MissionEventTab> groupTabs = [];
    private List<EventMissionDataControl.Data> groups = [];

    /// <summary>Without the name of the first group, which stands above them.</summary>
    private List<MissionEventLine.Data> lines = [];
    /// <summary>
    /// Set by ShowMissions from the line it takes out; ShowHeading falls back on it while no titled
    /// line has reached the top.
    /// </summary>
    private MissionEventLine.Data firstHeading = null!;
    private double shownAt;
    /// <summary>
    /// The index in lines that ShowHeading last dealt with; negative when no line is in view.
    /// </summary>
    private int topLine;
    private bool isRenewing;

    private EventManagementControl.Data Running => Given.running;

    /// <summary>The group whose tab is chosen; null for all.</summary>
    private EventMissionDataControl.Data? Group => tabs.ChosenIndex > 0 ? groups[tabs.ChosenIndex - 1] : null;

    public double StartOf(PlayerMission mission) => shownAt + lines.FindIndex(it => it.Mission == mission) * SecondsBetween;

    public void OnTab()
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        ShowTab();
        rows.ForcePlay(rewind: true);
    }

    public void OnGo(PlayerMission mission)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        // The callback is read and cleared in one step, so this popup no longer holds it once it
        // has been handed on.
        MissionAssist.Go(this, mission, () =>
        {
            (Action<UriExecuteControl.URI_RESULT>? left, Given.left) = (Given.left, null);
            return left;
        });
    }

    public void OnReceive(PlayerMission mission, MissionItem row)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        StartTask(Receive(mission, row));
    }

    public void OnClickedDetail()
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        EventManagementAssist.Explain(this, Running);
    }

    protected override void OnBuild()
    {
        base.OnBuild();
        DeliveredPicture.On(headerImage).Show(Running.EventHeadPath);
        EventTime.Show(Running, remainedText, endText, OnOk);
        // The last group has no missions, only the picture that closes them.
        groups = EventMissionDataControl.GroupsOf(Running.EventCode).FindAll(it => Running.EventTailPath is not null || MissionsOf(it).Count > 0);
        BuildTabs();
        // The group number serves as tab index, so with two groups a 3 falls back to 0. It has to
        // be set before ShowTab, which reads the chosen group.
        tabs.ChosenIndex = Given.group <= groups.Count ? Given.group : 0;
        ShowTab();
    }

    protected override void Update()
    {
        if (!IsOpened)
            return;
        // Update comes back while Renew is still waiting; isRenewing keeps it from starting a
        // second request.
        if (EventMissionControl.IsOpened && EventMissionControl.IsOver && !isRenewing)
            StartTask(Renew());
        if (list.FirstIndex != topLine)
            ShowHeading();
    }

    /// <summary>
    /// The sort is stable: claimed missions go last, and the others keep the order of the display
    /// list.
    /// </summary>
    private List<PlayerMission> MissionsOf(EventMissionDataControl.Data group) =>
    [
        .. (EventMissionControl.GetDisplayList(Running.EventCode) ?? []).Where(it => it.info.groupCode == group.GroupCode)
        .OrderBy(static it => it.Status == MISSION_RESULT_TPYE.Complete),
    ];

    private void BuildTabs()
    {
        if (groupTabs.Count == 0)
            groupTabs.Add(tab.Get<MissionEventTab>()!);
        // One tab more than there are groups, because the first is for all. Tabs from an earlier
        // build are used again, and those left over are hidden below.
        while (groupTabs.Count <= groups.Count)
            groupTabs.Add(tab.Clone().Get<MissionEventTab>()!);
        foreach ((int i, MissionEventTab it) in groupTabs.Index())
            it.Object.SetActive(i <= groups.Count);
        // Up to five tabs share 864. Six groups and the tab for all need 7 * 172 = 1204, unless
        // the event is special.
        float width = Running.IsSpecialEventType || groupTabs.Count <= MostTabs ? StripWidth : (groups.Count + 1) * TabWidth;
        foreach (CanvasNode strip in new[] { tabScroll.Content!, tabs.CanvasNode! })
            strip.SetSize(strip.Size with { X = width });
    }

    private void ShowTab()
    {
        // Must come before ShowMissions, as rows ask StartOf when they are shown. After a claim or
        // a renewal ShowMissions runs alone, so the bars don't run anew.
        shownAt = Clock.RealTime;
        ShowMissions(toStart: true);
    }

    private void ShowMissions(bool toStart = false)
    {
        HashSet<int> open = EventMissionControl.GetMissionGroupProgress(Running.EventCode);
        groupTabs[0].Show(LocaleControl.GetString(All), EventMissionControl.IsNew(Running.EventCode), isLocked: false);
        foreach ((int i, EventMissionDataControl.Data it) in groups.Index())
            groupTabs[i + 1].Show(it.TabTitle, EventMissionControl.IsNew(Running.EventCode, it.GroupCode),
                Running.IsSpecialEventType && !open.Contains(it.GroupCode));

        lines = [.. (Group is { } one ? [one] : groups).SelectMany(LinesOf)];
        // Has to be read before the first heading is taken out and the picture is added, since
        // both change the count.
        bool isClosing = lines.Count == 0;
        if (!isClosing)
        {
            firstHeading = lines[0];
            lines.RemoveAt(0);
        }
        if (Group is null && Running.EventTailPath is { } picture)
            lines.Add(new(null, [], picture));
        closing.Object.SetActive(isClosing);
        if (isClosing)
            DeliveredPicture.On(closing).Show(Running.EventTailPath);
        // Headings, missions and the picture differ in height, so the list needs the sizes before
        // it shows the lines.
        list.CellSize = i => lines[i].Height;
        list.Show(lines, toStart);
        ShowHeading();
    }

    /// <summary>
    /// A group without missions gives no lines, not even its heading. The heading carries all its
    /// missions to count the claimed ones; the other lines carry one each.
    /// </summary>
    private IEnumerable<MissionEventLine.Data> LinesOf(EventMissionDataControl.Data group) => MissionsOf(group) is not { Count: > 0 } missions ? []
        : [new(group.TabTitle, missions), .. missions.Select(static it => new MissionEventLine.Data(null, [it]))];

    /// <summary>The name of the group in view stays above the list, where its own line goes out of sight.</summary>
    private void ShowHeading()
    {
        // Gives the line that was on top its own heading back. The lines may have been replaced by
        // fewer since, hence the check of the index.
        list.CellAt(topLine)?.Get<MissionEventLine>()!.heading.Object.SetActive(topLine < lines.Count && lines[topLine].Title is not null);
        topLine = list.FirstIndex;
        heading.Object.SetActive(topLine >= 0);
        if (topLine < 0)
            return;
        MissionEventLine.Data named = lines.Take(topLine + 1).LastOrDefault(static it => it.Title is not null) ?? firstHeading;
        heading.Show(named.Title!, named.Missions);
        list.CellAt(topLine)?.Get<MissionEventLine>()!.heading.Object.SetActive(false);
    }

    /// <summary>Another day has begun, or other events: asks until the missions are there.</summary>
    private IEnumerator Renew()
    {
        isRenewing = true;
        Flow<int> load = new();
        EventMissionControl.GetEventMissionList(load.End);
        yield return load;
        // If the answer brought no new day, the flag stays set during the wait, which spaces the
        // tries; Update then starts the next one.
        if (EventMissionControl.IsOver)
            yield return Until.RealSeconds(MissionAssist.SecondsBetweenTries);
        else
            ShowMissions();
        isRenewing = false;
    }

    private IEnumerator Receive(PlayerMission mission, MissionItem row)
    {
        Flow<bool> claim = MissionAssist.Claim(this, mission, row.Collect);
        yield return claim;
        if (claim.Answer)
        {
            list.Refresh();
            // The row closes where it stands, found by its index in lines; only afterwards does
            // ShowMissions sort the mission to the end of its group.
            yield return StartTask(list.CloseRows(index => lines[index].Mission == mission));
        }
        ShowMissions();
    }
}
