/*
 * Ties the events of the views to the scene's handlers, and the inventory's change notices to
 * redraws. BindButtons does the first and ListenForChanges the second. A request such as OnEquip
 * does not move the scene on by itself: the notice under EquipKey does, through OnUpdateCardEquip
 * and ShowEquipped. The handlers branch on State and share selectedArtistData, selectedCardItem
 * and equippedCardItem, which have to be set before a SetState method is called.
 */
using CardItem = Lumora.InventoryControl.CardItem;

namespace Lumora;

// What the scene hears: presses of the player, and what has become of cards and decks.
public partial class InventoryScene
{
    private void BindButtons()
    {
        Bind(view, InventoryView.EVENT.Store, static _ => StoreAssist.Open(StorePopup.TYPE.CardPack, null, null, PaymentCategory.MAX, -1));
        Bind(view, InventoryView.EVENT.SellBundle, _ => view.StartTask(SellCardBundle()));
        Bind(view, InventoryView.EVENT.MyCollection, static _ => ViewControl.OpenMyCollectionPopupOrCardBookScene());
        Bind(view, InventoryView.EVENT.SelectGroup, _ => OnSelectGroup());

        // The argument comes boxed, and the cast must name its exact type: InvenGroupView sends an
        // int for Item, the place, and an int for Page, the index.
        view.groupView.BindEvent(InvenGroupView.EVENT.Item, (_, place) => OnGroupCard((int)place!));
        view.groupView.BindEvent(InvenGroupView.EVENT.Page, (_, index) => OnUpdateGroupCount((int)index!));
        Bind(view.groupView, InvenGroupView.EVENT.AutoEquip, _ => OnAutoEquip());
        Bind(view.groupView, InvenGroupView.EVENT.SelectSubGroup, _ => OnSelectSubGroup());
        Bind(view.groupView, InvenGroupView.EVENT.AllUnequip, _ => OnAllUnequip());
        Bind(view.groupView, InvenGroupView.EVENT.SelectTheme, static _ => SelectThemeAssist.Open(Deck?.GroupCode ?? 0));
        Bind(view.groupView, InvenGroupView.EVENT.SelectMusic, static _ => OnSelectMusic());
        view.groupView.help.SetActive(PopupHelpControl.Find(DeckHelp) is not null);
        Bind(view.groupView, InvenGroupView.EVENT.Help, static _ => ViewControl.OpenHelpPopup(DeckHelp, null));

        view.cardView.BindEvent(InvenCardView.EVENT.Item, (_, card) => OnCardItem((CardItem)card!));
        view.sortView.BindEvent(InvenSortView.EVENT.LowGrade, (_, _) => OnSort(SORT_TYPE.LowGrade));
        view.sortView.BindEvent(InvenSortView.EVENT.HighGrade, (_, _) => OnSort(SORT_TYPE.HighGrade));
        view.sortView.BindEvent(InvenSortView.EVENT.Newest, (_, _) => OnSort(SORT_TYPE.Newest));
        view.sortView.BindEvent(InvenSortView.EVENT.Group, (_, _) => OnSwitch(InvenSortView.SWITCH_INDEX.Group));
        view.sortView.BindEvent(InvenSortView.EVENT.Material, (_, _) => OnSwitch(InvenSortView.SWITCH_INDEX.Material));
        view.sortView.BindEvent(InvenSortView.EVENT.Lock, (_, _) => OnSwitch(InvenSortView.SWITCH_INDEX.Lock));

        // A function is handed over, not the card, because the binding is made once while the
        // selection keeps changing; the card is looked up at the press.
        BindCard(view.selectView, () => selectedCardItem);
        BindCard(view.equipView, () => equippedCardItem);
        Bind(view.selectView, InvenCardSelectView.EVENT.Sell, _ => view.StartTask(SellCard()));
        Bind(view.mainView, InvenCardMainView.EVENT.Info, _ => OnInfo());
        Bind(view.mainView, InvenCardMainView.EVENT.ExchangeTheme, _ => OnExchangeTheme());
        Bind(view.mainView, InvenCardMainView.EVENT.Change, _ => OnChange());
        Bind(view.mainView, InvenCardMainView.EVENT.Intensify, _ => OnIntensify());
        view.equipView.BindEvent(InvenCardEquipView.EVENT.Cancel, (_, _) => OnBack());
        view.equipView.BindEvent(InvenCardEquipView.EVENT.Equip, (_, _) => OnEquip());
        Bind(view.equipView, InvenCardEquipView.EVENT.Intensify, _ => OnEquipCardIntensify());
        view.intensifyView.BindEvent(InvenCardIntensifyView.EVENT.Material, (_, place) => OnMaterial((int)place!));
        view.intensifyView.BindEvent(InvenCardIntensifyView.EVENT.Recommend, (_, _) => OnRecommend());
        Bind(view.intensifyView, InvenCardIntensifyView.EVENT.Try, _ => OnIntensifyTry());
    }

    /// <summary>
    /// Plays the select sound before the answer. Handlers with a sound of their own, such as
    /// OnGroupCard, OnCardItem and OnEquip, are bound with BindEvent directly, as they would be
    /// heard twice through here.
    /// </summary>
    private static void Bind<T>(View view, T pressed, Action<object?> answer) where T : notnull => view.BindEvent(pressed, (_, argument) =>
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        answer(argument);
    });

    private void BindCard(InvenCardSelectView shown, Func<CardItem?> card)
    {
        // The argument is the state that is wanted, not the present one; OnLock compares it with
        // the card and returns if they agree.
        shown.BindEvent(InvenCardSelectView.EVENT.Lock, (_, isOn) => OnLock(card(), (bool)isOn!));
        shown.BindEvent(InvenCardSelectView.EVENT.LeaderCard, (_, isOn) => OnLeaderCard(card(), (bool)isOn!));
        Bind(shown, InvenCardSelectView.EVENT.CardClick, _ => OnCardPortraitView(card()));
    }

    private void ListenForChanges()
    {
        Listen<string, object[]>(InventoryControl.CountKey, _ => ShowCount());
        Listen<string, object[]>(InventoryControl.GetKey, _ => ShowCards(isReload: true));
        Listen<string, object[]>(InventoryControl.SellKey, _ => SetStateDefault(isReload: true));
        Listen<string, object[]>(InventoryControl.EquipKey, _ => OnUpdateCardEquip());
        Listen<string, object[]>(InventoryControl.UnequipKey, _ => OnUpdateCardUnequip());
        Listen<string, object[]>("com.vexmoor.inventory.themeexchange.refresh", _ =>
        {
            // Only this state is drawn again; in the others the notice changes nothing.
            if (State == (int)STATE.Main)
                SetStateMain(isReload: false);
        });
        Listen<string, object[]>(InventoryControl.AllLockKey, _ => ShowCards(isReload: false));
    }

    private void OnUpdateCardEquip()
    {
        // Without an artist nobody looks at a place of the deck.
        if (State == (int)STATE.Default || selectedArtistData is not { } artist)
        {
            SetStateDefault(isReload: false);
            return;
        }
        // If the upgrade began from a comparison, LeaveIntensify makes preSelectedCardItem the
        // selection again. It is read anew here, or the comparison would come back with a card
        // that may have lost its place.
        if (State == (int)STATE.Intensify)
        {
            // New cards have come into the decks meanwhile; the upgrade goes on.
            preSelectedCardItem = InventoryControl.GetEquippedCard(artist.Code);
            SetStateIntensify(isReload: true);
            return;
        }
        // The card flies only if two cards were being compared, the new one is now marked as
        // equipped, and the deck's page has a cell to fly to. PlaceOf gives null without a cell,
        // and the result is then shown at once.
        if (State == (int)STATE.Equip && equippedCardItem is { IsEquip: true } card && view.groupView.PlaceOf(artist.Index) is { } place)
        {
            view.flight.Object.Get<CardSmallView>()!.Refresh(ViewControl.GetSmallCardViewData(card));
            // Till it is there the screen still compares the two.
            LoadingIndicator.While(Flow.Of(done => view.flight.Fly(view.equipView.card.CanvasNode!, place, done), ShowEquipped));
        }
        else
            ShowEquipped();
    }

    private void ShowEquipped()
    {
        // The selection is asked for by artist again, since until now it held the card that was
        // replaced, or null for a free place. The artist must be set; OnUpdateCardEquip has
        // checked it.
        selectedCardItem = InventoryControl.GetEquippedCard(selectedArtistData!.Code);
        equippedCardItem = null;
        SetStateMain(isReload: true);
    }

    private void OnUpdateCardUnequip()
    {
        if (State == (int)STATE.Default)
        {
            SetStateDefault(isReload: false);
            return;
        }
        // The place is free now, but the artist stays selected. ListCards leaves out only the
        // selected card, so with null here the card just taken out appears in the list again.
        selectedCardItem = null;
        SetStateMain(isReload: false);
    }
}
