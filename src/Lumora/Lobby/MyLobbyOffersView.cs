using System.Globalization;
using SELL_TYPE = Lumora.LobbyBgStoreDataControl.SELL_TYPE;

namespace Lumora;

/// <summary>
/// The backgrounds on sale for the lobby, and what narrows them down. What the player has is put up and taken down here
/// too. Their own shop and the large one both show it, each in an order of its own.
/// </summary>
public sealed class MyLobbyOffersView : Component
{
    private static readonly SELL_TYPE?[] Taps = [null, SELL_TYPE.Limited, SELL_TYPE.Event, SELL_TYPE.Normal];

    public ToggleGroup? taps;
    public ToggleGroup haves = null!;
    public GroupView artistSort = null!;
    public RecyclingList list = null!;
    public SceneObject noItemObj = null!;

    /// <summary>How many backgrounds take turns in the lobby, of how many.</summary>
    public Text equipCountText = null!;

    private DateTime? nextStart;

    private static List<int> Groups => [.. LobbyBgStoreDataControl.GroupIdList.OrderBy(static it => InventoryControl.GetMajorGroupItem(it)?.Group!.Index)];

    /// <summary>Everything that is on sale by now; the player has seen it.</summary>
    public void Open()
    {
        nextStart = LobbyBgStoreDataControl.NextStart;
        MyLobbyControl.RefreshNewItem();
        MyLobbyControl.SortTypeReset();
        taps?.ChosenIndex = 0;
        haves.ChosenIndex = 0;
        artistSort.Show(null);
        ShowOffers(toStart: true);
    }

    /// <summary>The lobby shows what the player has changed.</summary>
    public static void Leave()
    {
        MyLobbyControl.SortTypeReset();
        BroadcastTunnel<string, object[]>.Notify("com.vexmoor.livethemecard.refresh", null);
    }

    protected override void Update()
    {
        if (TimeControl.CurrentTime >= nextStart)
            Open();
    }

    private void ShowOffers(bool toStart = false)
    {
        List<LobbyBgStoreDataControl.Data> offers = MyLobbyControl.DataList;
        list.Show(offers, toStart);
        noItemObj.SetActive(offers.Count == 0);
        equipCountText.Value = string.Create(CultureInfo.InvariantCulture,
            $"{(UserControl.IsOpened ? UserControl.MyLobbySlide.Count : 0)}/{MyLobbyControl.MaxEquipBGCount}");
    }

    // Called by the layout.

    private void OnTap(int index)
    {
        if (MyLobbyControl.Tap == Taps[index])
            return;
        SoundFx.Play(AssetControl.SOUND_SELECT);
        MyLobbyControl.Tap = Taps[index];
        ShowOffers(toStart: true);
    }

    private void OnHave(int index)
    {
        if ((int)MyLobbyControl.Have == index)
            return;
        SoundFx.Play(AssetControl.SOUND_SELECT);
        MyLobbyControl.Have = (MyLobbyControl.HaveSortType)index;
        ShowOffers(toStart: true);
    }

    private void OnGroup() => Lead(done => ChangeGroupAssist.Open(isAll: true, MyLobbyControl.SelectedGroupId, Groups, (isOther, group) =>
    {
        if (isOther)
        {
            MyLobbyControl.SelectedGroupId = group;
            artistSort.Show(group == -1 ? null : InventoryControl.FindToGroupItem(group));
            ShowOffers(toStart: true);
        }
        done();
    }));

    private void OnItem(SceneObject offer) => Lead(done => MyLobbyAssist.OpenMyLobbyStoreDetailPopup(offer.Get<MyLobbyBgStroreItem>()!.Offer, () =>
    {
        ShowOffers();
        done();
    }));

    private void Lead(Action<Action> open)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        Object.GetInParents<Popup>()!.StepAside(open);
    }
}
