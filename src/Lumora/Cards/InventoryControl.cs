namespace Lumora;

/// <summary>The player's cards, and one deck of them for every group. What changes here is told on the event bus.</summary>
public static partial class InventoryControl
{
    /// <summary>Stands for a group that nobody can choose any more.</summary>
    public const int NotAvailableGroupCode = 9999;

    // Told without arguments.
    public const string GetKey = "com.vexmoor.inventory.card.get", SellKey = "com.vexmoor.inventory.card.sell", CountKey = "com.vexmoor.inventory.card.count";
    public const string EquipKey = "com.vexmoor.inventory.card.equip", UnequipKey = "com.vexmoor.inventory.card.unequip",
        AllLockKey = "com.vexmoor.inventory.card.all.lock";

    public static bool IsOpened { get; private set; }

    /// <summary>By their numbers, in the order in which they came.</summary>
    public static Dictionary<long, CardItem> CardMap { get; private set; } = [];

    /// <summary>Every deck, by its group.</summary>
    public static Dictionary<int, GroupItem> GroupMap { get; private set; } = [];

    public static int CardMapCount => CardMap.Count;

    /// <summary>Fetches the player's cards.</summary>
    public static void GetCardList(Action<int>? callback) => CardInventory.getCardList((handle, cards) =>
    {
        if (handle.isSucceed)
            Open(cards ?? []);
        else
            Close();
        callback?.Invoke(handle.isSucceed ? GameControl.Succeeded : handle.code);
    });

    public static void Open(IEnumerable<Card> cards)
    {
        Close();
        IsOpened = true;
        foreach (Card card in cards)
            CardMap[card.objectID] = new(card);
        CardListCompare();
        GroupMap = GroupControl.Map.Keys.ToDictionary(static code => code, static code => new GroupItem(code, CardMap));
        UpdateDisplayGroupList(true);
    }

    public static void Close()
    {
        IsOpened = false;
        CardMap = [];
        GroupMap = [];
        DisplayGroupList = [];
        ForgetSelection();
    }

    /// <summary>Null for a card that the player does not own.</summary>
    public static CardItem? FindToCardItem(long objectID) => CardMap.GetValueOrDefault(objectID);

    /// <summary>Null without a deck.</summary>
    public static GroupItem? FindToGroupItem(int groupCode) => GroupMap.GetValueOrDefault(groupCode);

    public static int GetMaterialCardCount(int cardCode) => CardMap.Values.Count(card => card.CardID == cardCode);

    /// <summary>Takes a card silently.</summary>
    public static void AddCard(CardItem item)
    {
        CardMap[item.ObjectID] = item;
        CardListCompare();
    }

    /// <summary>Takes cards that the player has just got. One that came before, as with a reward that was sent again, is replaced.</summary>
    public static CardItem[] AddCardList(CardItem[] items)
    {
        if (items.Length == 0)
            return items;
        foreach (CardItem item in items)
            CardMap[item.ObjectID] = item;
        Notify(GetKey);
        Notify(CountKey);
        CardListCompare();
        return items;
    }

    /// <summary>Live themes have been opened, or have changed.</summary>
    public static void SetLiveThemeData()
    {
        foreach (GroupItem deck in GroupMap.Values)
        {
            deck.SetupLiveThemeItems();
            deck.SetupCurrentLiveTheme();
        }
    }

    private static void Notify(string key) => BroadcastTunnel<string, object[]>.Notify(key, null);
}
