/*
 * Builds the card list from InventoryControl.CardMap and answers presses on it. ShowCards is the
 * way in: it reads the saved switches, sets the sort view and the title, and lets ListCards filter
 * through IsListed and sort. What is listed depends on State, selectedCardItem and
 * selectedArtistData, so these must be set before ShowCards runs. The result stays in
 * displayCardList, from which OnRecommend later picks materials for an upgrade.
 */
using System.Globalization;
using CardItem = Lumora.InventoryControl.CardItem;

namespace Lumora;

// The list of cards: which ones are shown, in which order, and what a press on one does.
public partial class InventoryScene
{
    /// <summary>
    /// The numbers are saved in the preferences and also index InvenSortView.orders, so moving a
    /// value would change both a player's saved order and the label shown for it.
    /// </summary>
    public enum SORT_TYPE
    {
        LowGrade,
        HighGrade,
        Newest,
    }

    private const int Count = 50801001, AllCards = 50801002, CardsOf = 50801003, OtherCardsOf = 50801004, Materials = 50801005;

    private List<CardItem> displayCardList = [];

    // Kept for each player.
    private static SORT_TYPE SortType
    {
        get => UserControl.Prefs.GetChoice<SORT_TYPE>("vweivoxchvawewga") ?? SORT_TYPE.HighGrade;
        set => UserControl.Prefs.SetInt("vweivoxchvawewga", (int)value);
    }

    /// <summary>Only cards of the deck's group.</summary>
    private static bool IsSortGroup
    {
        get => IsOn("asefygacbgfyawef");
        set => SetOn("asefygacbgfyawef", value);
    }

    /// <summary>The same for an upgrade.</summary>
    private static bool IsSortIntensify
    {
        get => IsOn("vawevfawyugcfawku");
        set => SetOn("vawevfawyugcfawku", value);
    }

    /// <summary>Cards that only strengthen others come first, not last.</summary>
    private static bool IsSortMaterial
    {
        get => IsOn("mjyhgrfeduyhpolx");
        set => SetOn("mjyhgrfeduyhpolx", value);
    }

    /// <summary>Locked cards come before the others.</summary>
    private static bool IsSortLock
    {
        get => IsOn("jwduffkwamradwdw");
        set => SetOn("jwduffkwamradwdw", value);
    }

    /// <summary>
    /// A key that has not been saved yet reads as 0, so a switch starts off.
    /// </summary>
    private static bool IsOn(string key) => UserControl.Prefs.GetInt(key, 0) == 1;

    private static void SetOn(string key, bool isOn) => UserControl.Prefs.SetInt(key, isOn ? 1 : 0);

    private void ShowCount() =>
        view.cardView.count.Value =
            string.Format(CultureInfo.InvariantCulture, LocaleControl.GetString(Count), InventoryControl.CardMapCount, UserControl.CardInvenMaxCount);

    /// <param name="isReload">Begins with the first card again.</param>
    private void ShowCards(bool isReload)
    {
        bool isOnlyGroup = State == (int)STATE.Intensify ? IsSortIntensify : IsSortGroup;
        // The values are matched by place with SWITCH_INDEX: 0 is the group, 1 the materials, 2
        // the lock.
        view.sortView.Refresh(SortType, [isOnlyGroup, IsSortMaterial, IsSortLock], isOfOneArtist: State == (int)STATE.Main);
        view.cardView.title.Value = string.Format(CultureInfo.InvariantCulture, LocaleControl.GetString((STATE)State switch
        {
            STATE.Default => AllCards,
            STATE.Intensify => Materials,
            _ => selectedCardItem is null ? CardsOf : OtherCardsOf,
        }), selectedArtistData?.Name);
        view.cardView.count.Object.SetActive(State == (int)STATE.Default);
        displayCardList = ListCards(isOnlyGroup ? InventoryControl.SelectedGroupCode : null);
        view.cardView.SetData(displayCardList, isReload);
    }

    /// <param name="group">Leaves out the cards of all others; null for none.</param>
    private List<CardItem> ListCards(int? group)
    {
        Comparison<CardItem> order = SortType switch
        {
            SORT_TYPE.LowGrade => InventoryControl.CompareWithLowGrade,
            SORT_TYPE.HighGrade => InventoryControl.CompareWithHighGrade,
            _ => InventoryControl.CompareWithNewest,
        };
        bool areMaterialsFirst = IsSortMaterial, areLockedFirst = IsSortLock;
        // The rank comes first: materials get 0 with their switch on and 3 with it off, a locked
        // card gets 1 with the lock switch on, the rest get 2. The chosen order decides only
        // within a rank. Materials pass the group filter whatever their group, and cards without
        // data drop out before IsListed, which reads Card unchecked.
        return
        [
            .. InventoryControl.CardMap.Values.Where(card =>
                card.Card is { } data && (card.IsMaterialCard || group is null || data.GroupCode == group) && IsListed(card))
                .OrderBy(card => card.IsMaterialCard ? areMaterialsFirst ? 0 : 3 : areLockedFirst && card.IsLock ? 1 : 2)
                .ThenBy(static card => card, Comparer<CardItem>.Create(order)),
        ];
    }

    /// <summary>
    /// Outside Default and Intensify the list holds the selected artist's cards, without the
    /// selected card itself. If the artist's place is free, nothing is selected and so none of them
    /// is left out.
    /// </summary>
    private bool IsListed(CardItem card) => (STATE)State switch
    {
        STATE.Default => true,
        STATE.Intensify => CanStrengthen(card, selectedCardItem),
        _ => card.Card!.ArtistCode == selectedArtistData?.Code && card != selectedCardItem,
    };

    /// <summary>It can be used up for the better one; at its highest level only by one that is just like it.</summary>
    private static bool CanStrengthen(CardItem card, CardItem? better) => better is not null && card != better && card is { IsEquip: false, IsLock: false }
        && (!better.IsMaxLevel || !better.IsRCard && card.Card!.ArtistCode == better.Card!.ArtistCode && card.Grade == better.Grade
            && card.Level == better.Level);

    private void OnCardItem(CardItem card)
    {
        if (State == (int)STATE.Intensify)
        {
            OnMaterialItem(card);
            return;
        }
        if (card.IsMaterialCard)
            return;
        SoundFx.Play(AssetControl.SOUND_CARDSELECT);
        // With the deck's card or a free place in view, the pressed card becomes a candidate to
        // compare. With a card from outside the deck in view, it takes over the selection instead.
        if (State == (int)STATE.Main && selectedCardItem is null or { IsEquip: true })
        {
            equippedCardItem = card;
            SetStateEquip();
            return;
        }
        if (State == (int)STATE.Default)
        {
            // The place is saved while the full list is still on screen, before the change of
            // state below fills it with other cards.
            InventoryControl.CardListPlace = view.cardView.Place;
            SelectGroupOf(card);
        }
        selectedArtistData = card.Card!.Artist;
        selectedCardItem = card;
        SetStateMain(isReload: true);
    }

    private void OnSort(SORT_TYPE type) => Sort(() => SortType = type);

    /// <summary>
    /// The group switch has two settings behind it, and the state picks which one is flipped.
    /// BeginIntensify turns off the one for upgrades, so the player's choice for the other lists
    /// survives an upgrade.
    /// </summary>
    private void OnSwitch(InvenSortView.SWITCH_INDEX index) => Sort(() => _ = index switch
    {
        InvenSortView.SWITCH_INDEX.Group => State == (int)STATE.Intensify ? IsSortIntensify ^= true : IsSortGroup ^= true,
        InvenSortView.SWITCH_INDEX.Material => IsSortMaterial ^= true,
        _ => IsSortLock ^= true,
    });

    private void Sort(Action change)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        // This must come before ShowCards, which reads the settings anew.
        change();
        ShowCards(isReload: true);
    }
}
