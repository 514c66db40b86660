namespace Lumora;

/// <summary>The points that the player has saved, and what they come to.</summary>
public sealed class PointRewardItemView : Component
{
    public PointRewardGauge[] pointRewardList = [];

    /// <param name="menu">Its page sells the points; of others there is nothing to see.</param>
    public void Show(StoreMenuControl.Data menu)
    {
        List<PointRewardControl.Data> rewards = menu.PointRewards;
        Object.SetActive(rewards.Count > 0);
        for (int i = 0; i < pointRewardList.Length; i++)
            pointRewardList[i].Show(rewards.ElementAtOrDefault(i), () => Show(menu));
    }

    private void OnClickTitle()
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        ViewControl.Ask(PopupCodes.STORE_POINT_REWARD);
    }
}
