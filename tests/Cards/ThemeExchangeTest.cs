/*
 * Drives the exchange of a card for one of another set through the cases where it must be refused.
 * The constructor fills the card and popup tables; each case then sets items, weights and sets,
 * opens the flow, presses the button of the popup and expects the very same card back.
 */
using Lumora.Tests.Views;

namespace Lumora.Tests.Cards;

public sealed class ThemeExchangeTest : ViewsTest
{
    private readonly InventoryControl.CardItem card;

    public ThemeExchangeTest()
    {
        SampleCards.Open(60);
        card = InventoryControl.CardMap.Values.First();
        // Row i takes its text codes from i * 1000, so row 3 has title 90_003_201; only row 2 has
        // two buttons. The table must be filled before LocalePopupControl opens.
        Storage<int, LocalePopupData>.Open([.. Enumerable.Range(1, 8).Select(static i => new LocalePopupData { code32 = i, title = 90_000_201 + i * 1000,
            messages = [90_000_301 + i * 1000], buttons = i == 2 ? [90_002_401, 90_002_402] : [90_000_401 + i * 1000] })], static it => it.code32);
        LocalePopupControl.Open();
    }

    /// <summary>How often exchanges give the other sets; null takes the sets away.</summary>
    private static void SetWeights(short? weight)
    {
        foreach (ThemeData set in Storage<int, ThemeData>.Values)
            set.themePercentage = weight;
    }

    [Theory]
    [InlineData(0, (short)50, false, "ショップで手に入ります", "閉じる")]
    [InlineData(1, null, false, "今、このメンバーと交換できる", "確認")]
    [InlineData(1, (short)50, true, "ほかに選べるカードがありません", "確認")]
    public void Whoever_cannot_exchange_is_told_why_and_keeps_the_card(int items, short? weight, bool isOnlySet, string words, string button)
    {
        UserControl.ThemeChanger = items;
        SetWeights(weight);
        if (isOnlySet)
        {
            // Leaves only cards of the card's own set, then reopens CardControl on the smaller
            // table, so that no other set remains to choose from.
            Storage<int, CardData>.Open([.. Storage<int, CardData>.Values.Where(it => it.theme == card.Card!.ThemeCode)], static it => it.code32);
            CardControl.Open();
        }
        Flow<InventoryControl.CardItem> flow = ThemeExchangeAssist.Open(card);
        Do($"wait text {words}\npress {button}");
        StepUntil(() => flow.IsDone);
        Assert.Same(card, flow.Answer);
    }
}
