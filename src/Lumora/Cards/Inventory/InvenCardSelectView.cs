namespace Lumora;

/// <summary>A card that is looked at: whose it is, what it is worth, and whether it leads or is locked.</summary>
public class InvenCardSelectView : View
{
    public enum EVENT
    {
        Sell,

        /// <summary>The argument is what the player wants: to lock the card or not.</summary>
        Lock,
        CardClick,

        /// <summary>The argument is what the player wants: that the card leads or not.</summary>
        LeaderCard,
    }

    public TurningCard card = null!;
    public Text groupName = null!, artistName = null!, themeName = null!;
    public Toggle leader = null!, locked = null!;
    public CardStatInfoView stat = null!;

    /// <summary>Of the set, in the deck of the card's group.</summary>
    [field: LayoutField(Optional = true)]
    public CardThemeInfoView? Steps { get; set; }

    private InventoryControl.CardItem? shown;

    /// <param name="item">Null for a place without a card.</param>
    /// <param name="artist">Whose place it is.</param>
    /// <param name="other">The card that it is compared with.</param>
    public void Refresh(InventoryControl.CardItem? item, ArtistControl.Data? artist, InventoryControl.CardItem? other)
    {
        card.Show(ViewControl.GetLargeCardViewData(item, artist), isOther: shown is not null && item != shown && IsActivate);
        shown = item;
        groupName.Value = artist?.GroupName ?? "";
        artistName.Value = artist?.Name ?? "";
        themeName.Value = item?.Card?.Theme?.Name ?? LocaleControl.GetString(50103001);
        bool isCompared = item is not null && other is not null;
        stat.Refresh(item, isCompared ? item!.Score - other!.Score : 0, isCompared ? item!.Energy - other!.Energy : 0);
        Steps?.Refresh(InventoryControl.FindToGroupItem(artist?.GroupCode ?? 0)?.CardItemList.Length ?? 0, item?.ThemeLevel ?? 0);
        leader.Object.SetActive(item is not null);
        locked.Object.SetActive(item is not null);
        leader.SetQuietly(item is not null && item.ObjectID == UserControl.LeaderCard);
        locked.SetQuietly(item is { IsLock: true });
    }

    // Called by the layout.
    private void OnClickCard() => DoEvent(EVENT.CardClick, null);

    private void OnSell() => DoEvent(EVENT.Sell, null);

    private void OnLock(bool isOn) => DoEvent(EVENT.Lock, isOn);

    private void OnLeader(bool isOn) => DoEvent(EVENT.LeaderCard, isOn);
}
