using System.Globalization;
using BgStatus = Lumora.LobbyBgStoreDataControl.BgStatus;

namespace Lumora;

/// <summary>A background of the lobby on sale: its picture, what it costs, and whether the player has it. What a layout leaves out is passed over.</summary>
public sealed class MyLobbyBgStroreItem : Component, ICell<LobbyBgStoreDataControl.Data>
{
    private const int Using = 181413012, Owned = 181413013, Ended = 181413014;

    public Graphic? bgImage;
    public Text? title;
    public Text groupName = null!;

    /// <summary>How long it is on sale.</summary>
    public SceneObject badgeLimited = null!;
    public Countdown timeLimit = null!;

    /// <summary>The player shows it to others.</summary>
    public SceneObject? badgeLeader;

    /// <summary>Over what can no longer be had.</summary>
    public SceneObject? lockedObj;

    public SceneObject priceObj = null!;
    public Image priceIcon = null!;
    public Text priceText = null!;

    /// <summary>Takes the place of the price.</summary>
    public SceneObject messageItemObj = null!;
    public SceneObject usingMark = null!;
    public Text messageItemDec = null!;

    public LobbyBgStoreDataControl.Data Offer { get; private set; } = null!;

    public void Show(LobbyBgStoreDataControl.Data item)
    {
        Offer = item;
        if (bgImage is not null)
            DeliveredPicture.On(bgImage).Show(item.Background?.BgImageSmall);
        title?.Value = item.Background?.BgName ?? "";
        groupName.Value = GroupControl.Find(item.Background?.GroupID ?? 0)?.ProfileGroupName ?? "";
        badgeLeader?.SetActive(UserControl.LeaderBackground == item.LobbyBgID);

        BgStatus status = item.Status;
        DateTime? end = status is BgStatus.Have or BgStatus.Using or BgStatus.OldDay ? null : item.EndAt;
        badgeLimited.SetActive(end is not null);
        if (end is { } moment)
            timeLimit.Run(moment, () => Show(Offer));
        else
            timeLimit.Stop();
        lockedObj?.SetActive(status == BgStatus.OldDay);

        priceObj.SetActive(status == BgStatus.NotHave && item is { Price: > 0, IsNonPurchasable: false });
        priceIcon.Sprite = RewardLook.IconOf(item.PaymentCategory);
        priceText.Value = item.Price.ToString("N0", CultureInfo.InvariantCulture);
        messageItemObj.SetActive(!priceObj.ActiveSelf);
        usingMark.SetActive(status == BgStatus.Using);
        messageItemDec.Value = status switch
        {
            BgStatus.Using => LocaleControl.GetString(Using),
            BgStatus.Have => LocaleControl.GetString(Owned),
            BgStatus.OldDay => LocaleControl.GetString(Ended),
            _ => item.SellName.Length > 0 ? item.SellName : "-",
        };
    }
}
