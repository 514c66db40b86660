using System.Collections;
using System.Globalization;

namespace Lumora;

/// <summary>The missions of a season pass: those of the day, and week by week.</summary>
public sealed class StarPassMissionView : Component, IMissionList
{
    private const double SecondsBetween = 0.04;
    private const int Week = 181450014;

    public ToggleGroup tabs = null!;

    /// <summary>One for each tab.</summary>
    public Badge[] newMark = [];

    /// <summary>A week that has not come yet.</summary>
    public SceneObject[] locks = [];
    public AnimationPlayer rows = null!;
    public RecyclingList list = null!;

    private StarPassControl.DataInfo pass = null!;
    private List<PlayerMission> shown = [];
    private double shownAt;

    private StarPassPopup Popup => Object.GetInParents<StarPassPopup>()!;

    public double StartOf(PlayerMission mission) => shownAt + shown.IndexOf(mission) * SecondsBetween;

    public void Begin()
    {
        shownAt = Clock.RealTime;
        tabs.ChosenIndex = 0;
    }

    public void Show(StarPassControl.DataInfo pass)
    {
        this.pass = pass;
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
        if (pass is null)
            return;
        SoundFx.Play(AssetControl.SOUND_SELECT);
        shownAt = Clock.RealTime;
        ShowMissions(toStart: true);
        rows.ForcePlay(rewind: true);
    }

    public void OnGo(PlayerMission mission)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        MissionAssist.Go(Popup, mission);
    }

    public void OnReceive(PlayerMission mission, MissionItem row)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        StartTask(Receive(mission, row));
    }

    private void ShowMissions(bool toStart = false)
    {
        // The tabs know of none before they are first seen.
        shown = pass.Missions.ElementAtOrDefault(Math.Max(tabs.ChosenIndex, 0)) ?? [];
        list.Show(shown, toStart);
    }

    private IEnumerator Receive(PlayerMission mission, MissionItem row)
    {
        Flow<bool> claim = Popup.Claim(done => StarPass.getMissionReward(done, mission.info.progressId), row.Collect);
        yield return claim;
        if (claim.Answer)
        {
            list.Refresh();
            yield return StartTask(list.CloseRows(index => shown[index] == mission));
        }
        Popup.ShowPass();
    }
}
