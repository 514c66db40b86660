namespace Lumora;

/// <summary>The points that the player has saved, and what they come to.</summary>
public sealed class PointRewardItemView : Component
{
    public PointRewardGauge[] pointRewardList = [];

    public void Refresh()
    {
        List<PointRewardControl.Data> rewards = PointRewardControl.DisplayList;
        Object.SetActive(rewards.Count > 0);
        for (int i = 0; i < pointRewardList.Length; i++)
            pointRewardList[i].Show(rewards.ElementAtOrDefault(i), Refresh);
    }

    protected override void Start() => Refresh();

    private void OnClickTitle()
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        ViewControl.Ask(PopupCodes.STORE_POINT_REWARD);
    }
}
