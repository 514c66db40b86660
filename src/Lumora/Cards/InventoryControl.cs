namespace Lumora;

/// <summary>The player's cards and decks. There are none yet.</summary>
public static partial class InventoryControl
{
    /// <summary>Stands for a group that nobody can choose yet.</summary>
    public const int NotAvailableGroupCode = 9999;

    /// <summary>An owned card as the game uses it.</summary>
    public sealed class CardItem(Card raw)
    {
        public Card Raw => raw;

        public long ObjectID => raw.objectID;

        public int CardID => raw.cardID;

        /// <summary>The player has not looked at it yet.</summary>
        public bool IsNew { get; set; }

        public CardGrade Grade => raw.grade;
    }

    /// <summary>The deck of an artist group.</summary>
    public sealed class GroupItem
    {
        /// <summary>One place for each member; empty where no card is equipped.</summary>
        public List<CardItem?> CardItemList { get; } = [];

        /// <summary>How many of the cards belong to one theme, 0 to 3.</summary>
        public int ThemeLevel => 0;

        public int GradeBonusValue => 0;

        public int ThemeMemberCountBonusValue => 0;
    }

    /// <summary>The group whose deck the player looks at.</summary>
    public static int SelectedGroupCode
    {
        get => UserControl.Prefs.GetInt("select_group_code", 0);
        set => UserControl.Prefs.SetInt("select_group_code", value);
    }

    /// <summary>How many groups the player likes best.</summary>
    public static int FavoriteCount { get; set; }

    public static void Close() { }

    /// <summary>Null for a card that the player does not own.</summary>
    public static CardItem? FindToCardItem(long objectID) => null;

    /// <summary>Null without a deck.</summary>
    public static GroupItem? FindToGroupItem(int groupCode) => null;

    /// <summary>Takes cards that the player has just got.</summary>
    public static CardItem[] AddCardList(CardItem[] cards) => cards;

    /// <summary>Fetches the player's cards.</summary>
    public static void GetCardList(Action<int>? callback) => callback?.Invoke(GameControl.Succeeded);
}
