/*
 * Draws the current deck and carries out what is done with a whole one. The deck is not stored
 * here: FindDeck asks InventoryControl each time, so a handler that changes the group or page does
 * that first and then calls ShowDeck or SetStateDefault. Filling and emptying a deck ask the
 * player first, and look the deck up only when the answer comes.
 */
using GroupItem = Lumora.InventoryControl.GroupItem;

namespace Lumora;

// The decks: which one is seen, and what can be done with it as a whole.
public partial class InventoryScene
{
    private const int SureOfAutoEquip = 52, SureOfUnequip = 2053;
    private const short DeckHelp = 3;

    /// <summary>The deck in sight; null while there is none.</summary>
    private static GroupItem? Deck => FindDeck(out _);

    /// <summary>
    /// A negative result means that there is no current group; the deck is null then, and page must
    /// not be used as an index.
    /// </summary>
    private static GroupItem? FindDeck(out int page) =>
        InventoryControl.GetCurrentGroup(out page, out _) >= 0 ? InventoryControl.CurrentDeck(InventoryControl.DisplayGroupList[page]) : null;

    private void ShowDeck()
    {
        if (FindDeck(out int page) is not { } deck)
            return;
        // Set before ShowDeck, because the slots compare their member with it to mark the selected
        // card.
        view.groupView.Selected = selectedArtistData;
        view.groupView.ShowDeck(page, deck);
        view.groupName.Value = deck.Group?.Name ?? "";
        DeliveredPicture.On(view.groupEmblem).Show(deck.Group?.EmblemImagePath);
    }

    private static void SelectGroupOf(InventoryControl.CardItem card) =>
        InventoryControl.SelectedGroupCode = card.IsUnAvailableCard ? GroupControl.GetFirstGroupCode() : card.Card!.GroupCode;

    private void OnGroupCard(int place)
    {
        if (Deck is not { } deck)
            return;
        SoundFx.Play(AssetControl.SOUND_CARDSELECT);
        if (State == (int)STATE.Default)
            InventoryControl.CardListPlace = view.cardView.Place;
        // The place indexes ArtistList and CardItemList alike, so both must keep the same order. A
        // free place gives a null card while the artist is still set, and the list can then offer
        // that artist's cards.
        selectedArtistData = deck.Group?.ArtistList[place];
        selectedCardItem = deck.CardItemList[place];
        equippedCardItem = null;
        SetStateMain(isReload: true);
    }

    /// <summary>The player has turned to another deck. The list of all cards stays as it is.</summary>
    private void OnUpdateGroupCount(int index)
    {
        SoundFx.Play(AssetControl.SOUND_SLIDEGROUPLIST);
        InventoryControl.SetCurrentGroup(index, -1);
        // The list of all cards depends on the deck only through the group switch. With that off,
        // drawing the deck is enough; from a state other than Default the scene goes back to it.
        if (State != (int)STATE.Default || IsSortGroup)
            SetStateDefault(isReload: true);
        else
            ShowDeck();
    }

    private void OnSelectGroup() => ChangeGroupAssist.Open(InventoryControl.SelectedGroupCode, ChangeDeck, false);

    /// <summary>Another group of the larger unit whose entry is seen.</summary>
    private void OnSelectSubGroup()
    {
        if (InventoryControl.GetMajorGroupItem(InventoryControl.SelectedGroupCode) is { IsSubGroup: true } unit)
            ChangeGroupAssist.Open(unit, InventoryControl.SelectedGroupCode, ChangeDeck);
    }

    private void ChangeDeck(bool isOk, int group)
    {
        if (!isOk)
            return;
        InventoryControl.SelectedGroupCode = group;
        view.groupView.SetData(InventoryControl.DisplayGroupList);
        SetStateDefault(isReload: true);
    }

    private void OnAutoEquip() => ViewControl.OpenLocalePopup(SureOfAutoEquip, isOk =>
    {
        if (isOk && Deck is { } deck)
            InventoryControl.AutoEquipCard([.. InventoryControl.CardMap.Values.Where(card => card.Card?.GroupCode == deck.GroupCode)], null);
    });

    private void OnAllUnequip() => ViewControl.OpenLocalePopup(SureOfUnequip, isOk =>
    {
        if (!isOk || Deck is not { } deck)
            return;
        // OfType drops the nulls that stand for free places.
        LoadingIndicator.While(Flow.Of<int>(done => InventoryControl.AllUnequipCard([.. deck.CardItemList.OfType<InventoryControl.CardItem>()], done)));
    });

    private static void OnSelectMusic() => UriExecuteControl.OpenUri(new($"zr://selectmusic?group={InventoryControl.SelectedGroupCode}"), false, null, null);
}
