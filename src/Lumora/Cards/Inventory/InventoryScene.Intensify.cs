using CardItem = Lumora.InventoryControl.CardItem;

namespace Lumora;

// A card becomes better by others that are used up.
public partial class InventoryScene
{
    private const int MoreMaterials = 120202016, NoTwin = 120202018, MorePoints = 60403002;

    /// <summary>What the player has chosen to use up, in its order.</summary>
    private readonly List<CardItem> materialCardItemList = [];

    /// <summary>The upgrade was begun while two cards were compared: the one that has its place in the deck.</summary>
    private CardItem? preSelectedCardItem;

    private bool isChangeSelectedCardItem;

    private int MaterialRoom => RoomFor(selectedCardItem);

    private static int RoomFor(CardItem? card) => card is { IsMaxLevel: true } ? 1 : InventoryControl.MaxMaterial;

    /// <summary>The card that is looked at.</summary>
    private void OnIntensify()
    {
        if (selectedCardItem is { IsUnAvailableCard: true })
            ViewControl.OpenUnAvailableCard(null);
        else
            BeginIntensify();
    }

    /// <summary>The card that may take its place.</summary>
    private void OnEquipCardIntensify()
    {
        if (equippedCardItem is { IsUnAvailableCard: true })
        {
            ViewControl.OpenUnAvailableCard(null);
            return;
        }
        (isChangeSelectedCardItem, preSelectedCardItem, selectedCardItem) = (true, selectedCardItem, equippedCardItem);
        BeginIntensify();
    }

    /// <summary>The player has come to upgrade a card, whichever it is.</summary>
    private void OpenUpgrade()
    {
        if (FindToUpgrade() is not { } card)
            return;
        SelectGroupOf(card);
        (selectedArtistData, selectedCardItem) = (card.Card!.Artist, card);
        BeginIntensify();
    }

    /// <summary>
    /// The best card that plays, first of the deck in sight, for which there is something to use up. Cards of the highest grade gain least by it.
    /// </summary>
    private static CardItem? FindToUpgrade()
    {
        CardItem[] cards =
        [
            .. InventoryControl.CardMap.Values.Where(static it => it is { Card.Artist: not null, IsMaxLevel: false, IsLock: false, IsUnAvailableCard: false })
                .OrderBy(static it => !it.IsEquip)
                .ThenBy(static it => it.Card!.GroupCode != InventoryControl.SelectedGroupCode)
                .ThenBy(static it => it.IsRCard)
                .ThenBy(static it => it, Comparer<CardItem>.Create(CardItem.Compare)),
        ];
        return Array.Find(cards, static card => Recommend(card, InventoryControl.CardMap.Values.Where(it => CanStrengthen(it, card))).Count > 0)
            ?? cards.FirstOrDefault();
    }

    private static List<CardItem> Recommend(CardItem card, IEnumerable<CardItem> choice) =>
        IntensifyOffer.Recommend(card, choice.Where(static it => it.ObjectID != UserControl.LeaderCard), RoomFor(card), IntensifyEventControl.Current,
            IsSortMaterial);

    private void BeginIntensify()
    {
        IsSortIntensify = false;
        ClearMaterialCardItem();
        SetStateIntensify(isReload: true);
    }

    private void SetStateIntensify(bool isReload)
    {
        Enter(STATE.Intensify);
        view.selectView.Refresh(selectedCardItem, selectedArtistData, null);
        view.intensifyView.Refresh(MakeOffer(), MaterialRoom);
        ShowCards(isReload);
    }

    private IntensifyOffer MakeOffer() => new(selectedCardItem, [.. materialCardItemList], IntensifyEventControl.Current);

    /// <summary>A card of the list was pressed.</summary>
    private void OnMaterialItem(CardItem card)
    {
        if (card.IsMaterial)
        {
            OnMaterial(materialCardItemList.IndexOf(card));
            return;
        }
        if (materialCardItemList.Count >= MaterialRoom)
            return;
        if (card.ObjectID == UserControl.LeaderCard)
        {
            Toast.Show(LeaderStays);
            return;
        }
        SoundFx.Play(AssetControl.SOUND_EQUIP);
        RegistMaterialCardItem(card);
        SetStateIntensify(isReload: false);
    }

    /// <summary>A chosen one was pressed: it stays after all.</summary>
    private void OnMaterial(int index)
    {
        if (index < 0 || index >= materialCardItemList.Count)
            return;
        SoundFx.Play(AssetControl.SOUND_UNEQUIP);
        materialCardItemList[index].IsMaterial = false;
        materialCardItemList.RemoveAt(index);
        SetStateIntensify(isReload: false);
    }

    private void OnRecommend()
    {
        SoundFx.Play(AssetControl.SOUND_EQUIP);
        ClearMaterialCardItem();
        Recommend(selectedCardItem!, displayCardList).ForEach(RegistMaterialCardItem);
        SetStateIntensify(isReload: false);
        if (materialCardItemList.Count < MaterialRoom)
            Toast.Show(displayCardList.Exists(IsLeftOut) ? MorePoints : selectedCardItem is { IsMaxLevel: true } ? NoTwin : MoreMaterials);

        // There is room for it, so it can't be paid.
        bool IsLeftOut(CardItem card) => !card.IsMaterial && card.ObjectID != UserControl.LeaderCard
            && IntensifyOffer.IsWorthIt(selectedCardItem!, card, IntensifyEventControl.Current);
    }

    private void OnIntensifyTry()
    {
        bool isGradeUp = selectedCardItem is { IsMaxLevel: true };
        IntensifyAssist.Open(MakeOffer(), result =>
        {
            if (result == IntensifyAssist.RESULT.NotEnough)
                StoreAssist.Open(StorePopup.TYPE.RhythmPoint, null, null, PaymentCategory.MAX, -1);
            else if (result == IntensifyAssist.RESULT.MaxLevel || (result == IntensifyAssist.RESULT.Refresh && isGradeUp))
                LeaveIntensify();
            else if (result == IntensifyAssist.RESULT.Refresh)
            {
                ClearMaterialCardItem();
                SetStateIntensify(isReload: true);
            }
        });
    }

    private void RegistMaterialCardItem(CardItem card)
    {
        card.IsMaterial = true;
        materialCardItemList.Add(card);
    }

    /// <summary>Nothing is used up after all.</summary>
    private void ClearMaterialCardItem()
    {
        foreach (CardItem card in materialCardItemList)
            card.IsMaterial = false;
        materialCardItemList.Clear();
    }

    /// <summary>Back to the card, or to the two that were compared.</summary>
    private void LeaveIntensify()
    {
        ClearMaterialCardItem();
        if (isChangeSelectedCardItem)
        {
            (isChangeSelectedCardItem, selectedCardItem) = (false, preSelectedCardItem);
            SetStateEquip();
        }
        else
            SetStateMain(isReload: true);
    }
}
