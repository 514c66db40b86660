namespace Lumora;

public static partial class InventoryControl
{
    /// <summary>The deck with which the group's songs are played now: the player's own, or the one that a rehearsal lends.</summary>
    public static GroupItem? FindPlayedDeck(int groupCode) =>
        GameControl.RehearsalModeState && GameControl.SelectedRehearsalDeck == RehearsalDeck.SPECIAL
            ? CreateRehearsalCard(groupCode) : FindToGroupItem(groupCode);

    /// <summary>A deck of the group's cards for rehearsals, as good as cards can be.</summary>
    public static GroupItem CreateRehearsalCard(int groupCode)
    {
        CardBalanceData? best = Row<CardBalanceData>(ProjectInfo.RehearsalDeckSettingInfo.DeckInfoIndex);
        return new(groupCode, (CardControl.RehearsalMAP.GetValueOrDefault(groupCode) ?? []).ToDictionary(static code => (long)code, code =>
            new CardItem(CardControl.Find(code)!, CardGrade.R, (short)MaxRCardLevel) { Score = best?.maxScore ?? 0, Energy = best?.maxEnergy ?? 0,
                IsEquip = true }));
    }

    /// <summary>The deck of a group: one place for each member.</summary>
    public sealed partial class GroupItem
    {
        private readonly IReadOnlyDictionary<long, CardItem> cards;
        private MajorGroupControl.Data? majorGroup;

        /// <param name="code">The group.</param>
        /// <param name="cards">The cards that it may hold, by their numbers.</param>
        /// <param name="subItem">Makes this the entry of a larger unit, and is the first of its decks.</param>
        public GroupItem(int code, IReadOnlyDictionary<long, CardItem> cards, GroupItem? subItem = null)
        {
            this.cards = cards;
            Group = GroupControl.Find(code);
            CurrentLiveThemeCode = GetCurrentLiveTheme();
            SetupCardItems();
            SetupLiveThemeItems();
            if (subItem is not null)
                SetMajorGroup(subItem);
        }

        public GroupControl.Data? Group { get; }

        public int GroupCode => Group?.Code ?? 0;

        /// <summary>The decks of a larger unit; null for a group of its own.</summary>
        public List<GroupItem>? SubGroupList { get; private set; }

        public bool IsSubGroup => SubGroupList is not null;

        /// <summary>One place for each member; empty where no card is equipped.</summary>
        public CardItem?[] CardItemList { get; private set; } = [];

        /// <summary>By set: the best card that the player has of each member, equipped or not.</summary>
        public Dictionary<int, CardItem?[]> EachThemeBestCardItemList => PlacedCards.GroupBy(static it => it.Card.Card!.ThemeCode)
            .ToDictionary(static set => set.Key, set =>
            {
                CardItem?[] best = new CardItem?[CardItemList.Length];
                foreach ((CardItem card, int slot) in set)
                    if (best[slot] is not { } other || CardItem.Compare(card, other) < 0)
                        best[slot] = card;
                return best;
            });

        public bool IsFavorite
        {
            get => Group is { IsFavorite: true };
            set => Group?.IsFavorite = value;
        }

        public int PlayCount
        {
            get => Group?.PlayCount ?? 0;
            set => Group?.PlayCount = value;
        }

        /// <summary>How many songs its cards can play; none that are still locked.</summary>
        public int SongCount => SubGroupList?.Sum(static it => it.SongCount)
            ?? MusicControl.Map.Values.Count(it => it.IsShown && it.GroupCode == GroupCode && GameControl.IsCleared(it, Difficult.EASY));

        public string ProfileGroupName => majorGroup?.Name ?? Group?.ProfileGroupName ?? "";

        public string CardGroupName => majorGroup?.Name ?? Group?.CardGroupName ?? "";

        public WWWFile.DownloadPath? GroupEmblemPath => majorGroup?.EmblemImagePath ?? Group?.EmblemImagePath;

        /// <summary>It may be shown at that time.</summary>
        public bool IsDisplayed(DateTime now) => Group is not null && Array.Exists(Group.ArtistList, static it => it is not null) && Group.IsDisplayed(now);

        public GroupItem? FindSubGroupItem(int groupCode) => SubGroupList?.Find(it => it.GroupCode == groupCode);

        /// <summary>Puts the card into its place; the server has been told already.</summary>
        public void EquipCard(CardItem card, bool isNotify)
        {
            if (SlotOf(card) is not { } slot)
                return;
            TakeOff(CardItemList[slot]);
            CardItemList[slot] = card;
            card.IsEquip = true;
            BonusCheck(card.Card!.ThemeCode);
            if (isNotify)
                Notify(EquipKey);
        }

        /// <summary>Empties the card's place, whichever card is there.</summary>
        public void UnequipCard(CardItem card, bool isNotifyEvent)
        {
            if (SlotOf(card) is not { } slot || CardItemList[slot] is null)
                return;
            TakeOff(CardItemList[slot]);
            CardItemList[slot] = null;
            BonusCheck(card.Card!.ThemeCode);
            if (isNotifyEvent)
                Notify(UnequipKey);
        }

        /// <summary>Adds all that the deck shows.</summary>
        public void ExtractPath(List<WWWFile.DownloadPath> pathList)
        {
            if (ThemeControl.Find(ThemeCode) is { } set)
                pathList.Add(set.LargeNameImagePath);
            foreach (CardItem? card in CardItemList)
                card?.ExtractSmallImagePath(pathList);
        }

        private static void TakeOff(CardItem? card)
        {
            card?.ThemeLevel = 0;
            card?.IsEquip = false;
        }

        private void SetMajorGroup(GroupItem subItem)
        {
            majorGroup = MajorGroupControl.Find(subItem.Group?.MajorGroupCode ?? 0);
            SubGroupList = [subItem];
        }

        private void SetupCardItems()
        {
            CardItemList = new CardItem?[Group?.MemberCount ?? 0];
            BonusCheck(-1);
            foreach ((CardItem card, int slot) in PlacedCards.Where(static it => it.Card.IsEquip))
            {
                CardItemList[slot] = card;
                BonusCheck(card.Card!.ThemeCode);
            }
        }

        /// <summary>The cards that it may hold now, and where.</summary>
        private IEnumerable<(CardItem Card, int Slot)> PlacedCards =>
            from card in cards.Values
            where card.Card?.GroupCode == GroupCode
            let slot = SlotOf(card)
            where slot is not null
            select (card, slot.Value);

        /// <summary>The place of the card's artist; null for a card that has none here.</summary>
        private int? SlotOf(CardItem card) => card.Card?.Artist?.Index is { } slot && slot >= 0 && slot < CardItemList.Length ? slot : null;
    }
}
