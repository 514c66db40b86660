namespace Lumora;

public static partial class InventoryControl
{
    /// <summary>Gets 1000 or why not, and what became of every card that was used up.</summary>
    public delegate void IntensifyCallback(int result, int[]? intensifyResult);

    /// <summary>Uses up other cards to raise the level of this one; at the highest level, one card raises the grade.</summary>
    /// <param name="cardItem">The card that becomes better.</param>
    /// <param name="materials">The others.</param>
    /// <param name="price">What each costs without an event.</param>
    /// <param name="rates">The event that the player was shown.</param>
    /// <param name="callback">Told when the card has changed.</param>
    public static void Intensify(CardItem? cardItem, List<CardItem>? materials, List<int>? price, UpgradeEvent rates, IntensifyCallback? callback)
    {
        if (cardItem is null || materials is null or [])
        {
            callback?.Invoke(Failed, null);
            return;
        }
        if (cardItem.IsMaxLevel)
            CardInventory.upgrade((handle, answer) => Take(handle, answer, isGradeUp: true), cardItem.ObjectID, rates.PriceRate, materials[0].ObjectID);
        else
            CardInventory.intensify((handle, answer) => Take(handle, answer, isGradeUp: false), cardItem.ObjectID, rates.ProbabilityRate, rates.PriceRate,
                IdsOf([.. materials]));

        void Take(NetworkHandler handle, CardIntensify? answer, bool isGradeUp)
        {
            if (answer?.intensifyResult is not { } results)
            {
                callback?.Invoke(handle.isSucceed ? Failed : handle.code, null);
                return;
            }
            foreach (CardItem used in materials.Take(results.Length))
                CardMap.Remove(used.ObjectID);
            PaymentCategoryControl.PaymentCash.DecreaseCash(PaymentCategoryControl.PaymentCash.TYPE.RhythmPoint,
                (price ?? []).Take(results.Length).Sum(rates.Price));
            Notify(CountKey);
            if (FindToCardItem(answer.card?.objectID ?? 0) is not { } card || DeckOf(card) is not { } deck)
            {
                callback?.Invoke(Failed, results);
                return;
            }
            card.SetAccount(answer.card!);
            TrackingBusinessControl.SendUpgrade(card, results.Length, results.Count(static it => it == CardIntensify.Success));
            deck.BonusCheck(card.Card!.ThemeCode);
            if (isGradeUp)
                CardBookControl.RegistWithCardItemMap(new() { [card.ObjectID] = card }, code => callback?.Invoke(code, results), ignoreGradeup: false);
            else
                callback?.Invoke(GameControl.Succeeded, results);
        }
    }
}
