namespace Lumora;

/// <summary>One card of the theme book: large, with its sound and its movie, and with the switches for its use.</summary>
public sealed class LiveThemeSelectView : Component
{
    public LiveThemeCardLargeView card = null!;
    public SceneObject leader = null!;
    public Text artistName = null!, mainInfo = null!, extraInfo = null!;
    public LiveThemeItemStateView soundItem = null!, movieItem = null!;
    public Button equip = null!, background = null!;

    /// <summary>Of equipping and of the background.</summary>
    public Toggle[] switches = [];

    public void Refresh(LiveThemeControl.ThemeCardItem item)
    {
        card.Refresh(ViewControl.GetLargeLiveThemeViewData(item));
        LiveThemeCardDataControl.Data data = item.LiveThemeCard;
        artistName.Value = data.ArtistData?.Name ?? "";
        mainInfo.Value = data.LiveTheme?.LocaleName ?? "";
        extraInfo.Value = data.LiveTheme?.SaleLocaleName ?? "";
        soundItem.Refresh(item.SoundState);
        movieItem.Refresh(item.VideoState);
        RefreshUse(item);
    }

    /// <summary>Only what the player has changed.</summary>
    public void RefreshUse(LiveThemeControl.ThemeCardItem item)
    {
        leader.SetActive(LiveThemeControl.IsLiveThemeLeaderCode(item.LiveThemeCard.LiveThemeID));
        equip.Interactable = background.Interactable = item.IsHave;
        switches[0].IsOn = item.IsEquip;
        switches[1].IsOn = item.IsBackground;
    }
}
