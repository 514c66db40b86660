/*
 * Shows one page of a pass's missions at a time, with a tab for the day and one for each week. The
 * popup calls Begin once when it is built and Show whenever the pass may have changed; OnTab only
 * changes the page. Claims go through the popup, which then redraws itself and this view with it.
 */
using System.Globalization;

namespace Lumora;

/// <summary>The missions of a season pass: those of the day, and week by week.</summary>
public sealed class StarPassMissionView : Component
{
    private const int Week = 181450014;

    public ToggleGroup tabs = null!;

    /// <summary>One for each tab.</summary>
    public Badge[] newMark = [];

    /// <summary>A week that has not come yet.</summary>
    public SceneObject[] locks = [];
    public MissionList missions = null!;

    private StarPassControl.DataInfo pass = null!;

    public void Begin()
    {
        missions.Begin();
        tabs.ChosenIndex = 0;
    }

    public void Show(StarPassControl.DataInfo pass)
    {
        this.pass = pass;
        // One index serves the tabs, the locks and the pages. With 5 pages of which page 3 is
        // empty, tab 3 is locked and tabs from 5 on are hidden; tab 0 is never locked, even
        // without missions.
        for (int i = 0; i < newMark.Length; i++)
        {
            SceneObject tab = newMark[i].Object;
            bool isThere = i < pass.Missions.Length, isLocked = isThere && i > 0 && pass.Missions[i].Count == 0;
            tab.SetActive(isThere);
            tab.Get<Toggle>()!.Interactable = !isLocked;
            if (i > 0)
                foreach (Text text in tab.GetAllInChildren<Text>(includeInactive: true))
                    text.Value = string.Format(CultureInfo.CurrentCulture, LocaleControl.GetString(Week), i);
            locks[i].SetActive(isLocked);
            newMark[i].Show(isThere && StarPassControl.DataInfo.HasReceipt(pass.Missions[i]) ? 1 : 0);
        }
        ShowMissions();
    }

    public void OnTab()
    {
        // Choosing a tab in Begin can lead here before the first Show has set the pass.
        if (pass is null)
            return;
        SoundFx.Play(AssetControl.SOUND_SELECT);
        missions.Begin();
        ShowMissions(toStart: true);
        missions.Turn();
    }

    protected override void Awake()
    {
        StarPassPopup? popup = Object.GetInParents<StarPassPopup>();
        missions.Claim = (mission, collect) => popup!.Claim(done => StarPass.getMissionReward(done, mission.info.progressId), collect);
        // Redraws the whole popup, not just this list, so that its gauge, tier rewards and badges
        // follow as well.
        missions.Claimed = () => popup!.ShowPass();
    }

    private void ShowMissions(bool toStart = false)
    {
        // The tabs know of none before they are first seen.
        missions.Show(pass.Missions.ElementAtOrDefault(Math.Max(tabs.ChosenIndex, 0)) ?? [], toStart);
    }
}
