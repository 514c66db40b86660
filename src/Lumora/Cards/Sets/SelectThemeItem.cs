using CardItem = Lumora.InventoryControl.CardItem;

namespace Lumora;

/// <summary>A set of a group, with the best card that the player has of each member.</summary>
public sealed class SelectThemeItem
{
    private readonly InventoryControl.GroupItem deck;

    public SelectThemeItem(CardBookControl.ThemeItem set, InventoryControl.GroupItem deck)
    {
        this.deck = deck;
        Set = set.Data;
        Cards = Array.ConvertAll(set.CardList, it => it is null || set.IsLeftOut(it) ? null : it.Data);
        Owned = Array.ConvertAll(Cards, static data => data is null ? null : InventoryControl.CardMap.Values.Where(it =>
            it.CardID == data.Code).Min(Comparer<CardItem>.Create(CardItem.Compare)));
    }

    public ThemeControl.Data Set { get; }

    /// <summary>One place for each member; empty where the set has no card for one.</summary>
    public CardControl.Data?[] Cards { get; }

    /// <summary>The same for what the player has.</summary>
    public CardItem?[] Owned { get; }

    public CardItem[] OwnedCards => [.. Owned.OfType<CardItem>()];

    public bool IsLocked => OwnedCards.All(static it => it.IsLock);

    public bool IsLeader => Set.Code == UserControl.LeaderTheme;

    /// <summary>The deck holds these cards and no others.</summary>
    public bool IsEquipped => OwnedCards.Length > 0 && Owned.SequenceEqual(deck.CardItemList);
}
