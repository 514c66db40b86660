using System.Globalization;
using SELL_TYPE = Lumora.LobbyBgStoreDataControl.SELL_TYPE;

namespace Lumora;

/// <summary>The shop for backgrounds of the lobby. What the player has is put up and taken down here too.</summary>
public sealed class MyLobbyStorePopup : Popup
{
    private static readonly SELL_TYPE?[] Taps = [null, SELL_TYPE.Limited, SELL_TYPE.Event, SELL_TYPE.Normal];

    public ToggleGroup taps = null!, haves = null!;
    public GroupView artistSort = null!;
    public RecyclingList list = null!;
    public SceneObject noItemObj = null!;

    /// <summary>How many backgrounds take turns in the lobby, of how many.</summary>
    public Text equipCountText = null!;

    private DateTime? nextStart;

    private static List<int> Groups => [.. LobbyBgStoreDataControl.GroupIdList.OrderBy(static it => InventoryControl.GetMajorGroupItem(it)?.Group!.Index)];

    protected override void OnBuild()
    {
        base.OnBuild();
        ShowAll();
    }

    protected override void Update()
    {
        if (TimeControl.CurrentTime >= nextStart)
            ShowAll();
    }

    protected override void OnClose()
    {
        MyLobbyControl.SortTypeReset();
        BroadcastTunnel<string, object[]>.Notify("com.vexmoor.livethemecard.refresh", null);
    }

    /// <summary>Everything that is on sale by now; the player has seen it.</summary>
    private void ShowAll()
    {
        nextStart = LobbyBgStoreDataControl.NextStart;
        MyLobbyControl.RefreshNewItem();
        MyLobbyControl.SortTypeReset();
        taps.ChosenIndex = haves.ChosenIndex = 0;
        artistSort.Show(null);
        ShowOffers(toStart: true);
    }

    private void ShowOffers(bool toStart = false)
    {
        List<LobbyBgStoreDataControl.Data> offers = MyLobbyControl.DataList;
        list.Show(offers, toStart);
        noItemObj.SetActive(offers.Count == 0);
        equipCountText.Value = string.Create(CultureInfo.InvariantCulture, $"{(UserControl.IsOpened ? UserControl.MyLobbySlide.Count : 0)}/{MyLobbyControl.MaxEquipBGCount}");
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

    private void OnBalance(StorePopup.TYPE page) => Lead(done => StoreAssist.Open(page, done, null, PaymentCategory.MAX, -1));

    private void OnEdit() => Lead(done => ViewControl.OpenPopup("Custom/Popup_MyLobby_Config", new(), (_, _) => done()));

    private void Lead(Action<Action> open)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        StepAside(open);
    }
}
