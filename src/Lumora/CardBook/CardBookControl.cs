namespace Lumora;

/// <summary>The cards that a player has ever owned. No book is kept yet.</summary>
public static class CardBookControl
{
    /// <summary>The book of one player.</summary>
    public sealed class Info
    {
        /// <summary>Puts the artist groups in the order of their table.</summary>
        public void Sort() { }
    }

    /// <summary>The text that tells of new goals.</summary>
    public static int UpdateNotice { get; set; } = 803;

    /// <summary>Where its badges lead.</summary>
    public static string BadgeGo
    {
        get;
        set => (field, BadgeGoList) = (value, Json.Read<List<short>>(value) ?? []);
    } = "[901,902]";

    /// <summary>The badges that lead to the shop.</summary>
    public static List<short> BadgeGoList { get; private set; } = [901, 902];

    /// <summary>Cards of limited sets count too.</summary>
    public static bool IsAddLimitedThemePoint { get; set; }

    public static Info MyInfo { get; } = new();

    /// <summary>The book that the scene shows.</summary>
    public static Info SharedInfo { get; set; } = MyInfo;

    /// <summary>Fetches the book of a player.</summary>
    public static void GetList(bool isMe, long player, Action<int, Info?>? callback) => callback?.Invoke(GameControl.Succeeded, null);

    /// <summary>Enters cards that have just been given.</summary>
    /// <param name="list">What was given.</param>
    /// <param name="callback">Gets 1000, or why the book is not up to date.</param>
    /// <param name="tag">Takes only what bears it; empty takes all.</param>
    /// <param name="ignoreGradeup">Nothing is said of grades that the book reaches.</param>
    public static void RegistWithProvideList(List<ProvideControl.Data>? list, Action<int>? callback, string tag, bool ignoreGradeup) => callback?.Invoke(GameControl.Succeeded);

    /// <summary>Enters cards that have changed, by their numbers.</summary>
    /// <param name="cards">The cards.</param>
    /// <param name="callback">Gets 1000, or why the book is not up to date.</param>
    /// <param name="ignoreGradeup">Nothing is said of grades that the book reaches.</param>
    public static void RegistWithCardItemMap(Dictionary<long, InventoryControl.CardItem> cards, Action<int>? callback, bool ignoreGradeup) => callback?.Invoke(GameControl.Succeeded);

    /// <summary>Enters the cards that the player owns and the book lacks.</summary>
    public static void RegistOwnedCards(Action<int>? callback) => callback?.Invoke(GameControl.Succeeded);
}
