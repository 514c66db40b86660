using System.Globalization;

namespace Lumora;

/// <summary>The bar in the lobby that leads new players, and those who have come back, from mission to mission.</summary>
public sealed class MissionNavigator : Component
{
    private const int RewardIsThere = 92002201;

    public SceneObject plain = null!, hot = null!, goBtnObj = null!, rewardBtnObj = null!;
    public FlowTitle title = null!, subtitle = null!;

    private PlayerMission mission = null!;

    /// <param name="running">The event whose missions it speaks of; null for none.</param>
    public void Show(EventManagementControl.Data? running)
    {
        PlayerMission? next = running is null ? null : EventMissionControl.GetSpecialEvent(running.EventCode);
        Object.SetActive(next is not null);
        if (next is null)
            return;
        mission = next;
        bool canClaim = next.Status == MISSION_RESULT_TPYE.ActiveReward;
        plain.SetActive(!canClaim);
        hot.SetActive(canClaim);
        goBtnObj.SetActive(!canClaim);
        rewardBtnObj.SetActive(canClaim);
        title.SetText(next.assetData.Name);
        subtitle.SetText(canClaim ? LocaleControl.GetString(RewardIsThere) : next.Description);
    }

    public void OnGo() => Follow(mission.Link);

    public void OnReward() => Follow(null);

    /// <summary>Without a way of its own, a mission is found among those of its event.</summary>
    private void Follow(Uri? link)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        UriExecuteControl.OpenUri(link ?? new(string.Create(CultureInfo.InvariantCulture,
            $"zr://event?eventType={(int)EventManagementType.MISSION}&eventCode={mission.info.eventCode}&groupCode={mission.info.groupCode}")),
            external: false);
    }
}
