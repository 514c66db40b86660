namespace Lumora;

// Cards enter the own book when the server has entered them.
public static partial class CardBookControl
{
    /// <summary>Enters cards that have just been given.</summary>
    /// <param name="provideList">What was given.</param>
    /// <param name="callback">Gets 1000, or why the book is not up to date.</param>
    /// <param name="tag">Takes only what bears it; empty takes all.</param>
    /// <param name="ignoreGradeup">Nothing is said of grades that the book reaches.</param>
    public static void RegistWithProvideList(List<ProvideControl.Data>? provideList, Action<int>? callback, string tag, bool ignoreGradeup)
        => Regist((provideList ?? []).Where(it => tag.Length == 0 || it.Tag == tag).SelectMany(ProvideControl.CollectCards), callback, ignoreGradeup);

    /// <summary>Enters cards that have changed, by their numbers.</summary>
    /// <param name="cardItemMap">The cards.</param>
    /// <param name="callback">Gets 1000, or why the book is not up to date.</param>
    /// <param name="ignoreGradeup">Nothing is said of grades that the book reaches.</param>
    public static void RegistWithCardItemMap(Dictionary<long, InventoryControl.CardItem> cardItemMap, Action<int>? callback, bool ignoreGradeup)
        => Regist(cardItemMap.Values, callback, ignoreGradeup);

    /// <summary>Enters the cards that the player owns and the book lacks. A login says nothing of grades.</summary>
    public static void RegistOwnedCards(Action<int>? callback) => Regist(InventoryControl.CardMap.Values, callback, ignoreGradeup: true);

    /// <summary>Sends the best card of each kind, if it is better than the one in the book.</summary>
    private static void Regist(IEnumerable<InventoryControl.CardItem> cards, Action<int>? callback, bool ignoreGradeup)
    {
        List<InventoryControl.CardItem> better =
        [
            .. from card in cards
               where MyInfo?.FindSlot(card.Card) is { } slot && (!slot.IsVaild || slot.Grade < card.Grade)
               group card by card.CardID into same
               select same.MaxBy(static it => it.Grade),
        ];
        if (better.Count == 0)
        {
            foreach (GroupItem group in ignoreGradeup ? MyInfo?.Groups ?? [] : [])
                group.IsGradeup = false;
            callback?.Invoke(GameControl.Succeeded);
            return;
        }
        CardBook.regist((handle, points) =>
        {
            if (!handle.isSucceed || MyInfo is not { } book)
            {
                callback?.Invoke(handle.code);
                return;
            }
            foreach (InventoryControl.CardItem card in better)
                Enter(book, card);
            foreach (GroupItem group in better.Select(static it => it.Card!.GroupCode).Distinct().Select(book.FindGroup).OfType<GroupItem>())
                group.RefreshSetup(ignoreGradeup);
            book.TakePoints(points);
            CheckNewMarks();
            BroadcastTunnel<string, bool>.Notify("com.vexmoor.cardbook.card.new", false);
            foreach (string what in (string[])["collection", "bestCard", "user.favoritegroup.refresh"])
                BroadcastTunnel<string, bool>.Notify($"com.vexmoor.cardbook.{what}", true);
            callback?.Invoke(GameControl.Succeeded);
        }, better.Select(static it => it.ObjectID));
    }

    private static void Enter(Info book, InventoryControl.CardItem card)
    {
        CardItem slot = book.FindSlot(card.Card)!;
        slot.Model = new() { cardID = card.CardID, grade = card.Grade, createdAt = TimeControl.CurrentTimeMs };
        slot.IsNew = true;
    }
}
