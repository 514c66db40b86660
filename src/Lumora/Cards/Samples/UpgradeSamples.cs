/*
 * Prepares the popups that upgrade a card, exchange it or choose a set for a deck. Each method
 * fills the tables through SampleCards.Open, adds what its popup needs besides, and returns the
 * Params. Where the popup would ask for a result, a delegate answers at once with a fixed one.
 */
namespace Lumora;

internal static class UpgradeSamples
{
    private const int Levels = 119;

    [Sample("Custom/Popup_Card_Intensify")]
    private static Popup.Params Upgrade()
    {
        SampleCards.Open(60);
        OpenTables();
        InventoryControl.CardItem[] cards = [.. InventoryControl.CardMap.Values];
        InventoryControl.CardItem card = cards[7].Next();
        return new CardIntensifyPopup.Params
        {
            offer = new(card, [cards[40], cards[55], cards[30], cards[42]], new(200, 30)),
            onEventTry = done =>
            {
                card.SetAccount(card.Next().Next().Raw);
                done(GameControl.Succeeded, [CardIntensify.Success, CardIntensify.Failure, CardIntensify.Success]);
            },
        };
    }

    [Sample("Custom/Popup_Theme_Exchange")]
    private static Popup.Params Exchange()
    {
        SampleCards.Open(60);
        // Set after SampleCards.Open, which opens the user anew.
        UserControl.ThemeChanger = 3;
        InventoryControl.CardItem[] cards = [.. InventoryControl.CardMap.Values];
        return new ThemeExchangePopup.Params { card = cards[14], exchange = done => done(GameControl.Succeeded, cards[16]) };
    }

    [Sample("Custom/Popup_Theme_Select")]
    private static Popup.Params Sets()
    {
        SampleCards.Open(60);
        // Opened without rows, so no grade has a bonus row here.
        Storage<short, CardGradeBonusData>.Open([], static it => it.code);
        InventoryControl.GroupItem deck = InventoryControl.FindToGroupItem(InventoryControl.CardMap.Values.First().Card!.GroupCode)!;
        // Built like the list in SelectThemeAssist, but from an Info made on the spot instead of
        // MyInfo. The group must be found, as null is not handled.
        return new SelectThemePopup.Params { deck = deck,
            sets = [.. new CardBookControl.Info(isMe: false, []).FindGroup(deck.GroupCode)!.ThemeList.Select(set => new SelectThemeItem(set, deck))] };
    }

    /// <summary>Chances, prices and values that are the same for every step.</summary>
    private static void OpenTables()
    {
        // The ranges move up by one with each row: code 0 has scores 61 to 67, code 118 has 179 to
        // 185.
        Storage<short, CardBalanceData>.Open(
            [.. Enumerable.Range(0, Levels).Select(static i => new CardBalanceData
            {
                code = (short)i, minScore = (short)(i + 61), maxScore = (short)(i + 67), minEnergy = (short)(i + 40), maxEnergy = (short)(i + 44),
            })], static it => it.code);
        // Makes JSON with keys such as R1 and R1Price for each grade and the levels 1 to 5, which
        // saves assigning each field by hand.
        string columns = Json.Write(Enum.GetValues<CardGrade>().SelectMany(static _ => Enumerable.Range(1, 5), static (grade, level) => $"{grade}{level}")
            .SelectMany(static name => new[] { (name, 40), (name + "Price", 3600) }).ToDictionary(static it => it.Item1, static it => it.Item2));
        Storage<short, CardIntensifyData>.Open([.. Enumerable.Range(0, Levels).Select(i =>
        {
            // Read anew for each row, since a shared object would leave all rows with the last
            // code.
            CardIntensifyData row = Json.Read<CardIntensifyData>(columns)!;
            row.code = (short)i;
            return row;
        })], static it => it.code);
        CardIntensifyControl.Open();
    }
}
