namespace Lumora;

public static partial class InventoryControl
{
    /// <summary>Gets 1000 or why not, and what became of every card that was used up.</summary>
    public delegate void IntensifyCallback(int result, List<int>? intensifyResult);

    /// <summary>What an event changes about upgrades; 1 and 1 without one. See <see cref="Intensify"/>.</summary>
    public static (double ProbabilityRate, double PriceRate) CheckIntensifyEvent() =>
        IntensifyEventControl.Current is { } now ? (now.ProbabilityRate, now.PriceRate) : (1, 1);

    /// <summary>Uses up other cards to raise the level of this one; at the highest level, one card raises the grade.</summary>
    /// <param name="cardItem">The card that becomes better.</param>
    /// <param name="materials">The others.</param>
    /// <param name="price">What each costs without an event.</param>
    /// <param name="probabilityRate">In percent, how much likelier an event makes it; 1 for none.</param>
    /// <param name="priceRate">In percent, how much an event takes off the price; 1 for none.</param>
    /// <param name="callback">Told when the card has changed.</param>
    public static void Intensify(CardItem? cardItem, List<CardItem>? materials, List<int>? price, double probabilityRate, double priceRate, IntensifyCallback? callback)
    {
        if (cardItem is null || materials is null or [])
        {
            callback?.Invoke(Failed, null);
            return;
        }
        if (cardItem.IsMaxLevel)
            CardInventory.upgrade((handle, answer) => Take(handle, answer, isGradeUp: true), cardItem.ObjectID, priceRate, materials[0].ObjectID);
        else
            CardInventory.intensify((handle, answer) => Take(handle, answer, isGradeUp: false), cardItem.ObjectID, probabilityRate, priceRate, IdsOf([.. materials]));

        void Take(NetworkHandler handle, CardInventory.CardIntensify? answer, bool isGradeUp)
        {
            if (answer?.intensifyResult is not { } results)
            {
                callback?.Invoke(handle.isSucceed ? Failed : handle.code, null);
                return;
            }
            foreach (CardItem used in materials.Take(results.Count))
                CardMap.Remove(used.ObjectID);
            UserControl.DecreaseRhythmPoint((price ?? []).Take(results.Count).Sum(it => Discounted(it, priceRate)));
            Notify(CountKey);
            if (FindToCardItem(answer.card?.objectID ?? 0) is not { } card || DeckOf(card) is not { } deck)
            {
                callback?.Invoke(Failed, results);
                return;
            }
            card.SetAccount(answer.card!);
            deck.BonusCheck(card.Card!.ThemeCode);
            if (isGradeUp)
                CardBookControl.RegistWithCardItemMap(new() { [card.ObjectID] = card }, code => callback?.Invoke(code, results), ignoreGradeup: false);
            else
                callback?.Invoke(GameControl.Succeeded, results);
        }
    }

    /// <summary>What is left of a price under an event.</summary>
    public static int Discounted(int price, double priceRate) => (int)(price - (priceRate == 1 ? 0 : priceRate * 0.01) * price);
}
