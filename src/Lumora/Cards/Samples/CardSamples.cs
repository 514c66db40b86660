/*
 * Fills card scenes and popups with ready-made data, one method for each name given in a Sample
 * attribute. Each method begins with SampleCards.Open, directly or through OpenInventory, because
 * the tables and the inventory must hold cards before they are read. Methods that take a
 * SceneObject fill it themselves, while the others only return the Params of a popup. Cards are
 * mostly picked by fixed position, so a smaller count given to Open can put those positions out of
 * range.
 */
using System.Globalization;

namespace Lumora;

internal static class CardSamples
{
    [Sample("Show/CardViews")]
    private static void Views(SceneObject shown)
    {
        SampleCards.Open(60);
        InventoryControl.CardItem[] cards = [.. InventoryControl.CardMap.Values];
        // Steps of ten over 60 cards serve six large views, positions 0 to 50; a seventh in the
        // layout would run past the end of the array.
        foreach ((int i, CardLargeView view) in shown.GetAllInChildren<CardLargeView>().Index())
            view.Refresh(ViewControl.GetLargeCardViewData(cards[i * 10]));
        // Views 0 to 14 take cards 0 to 56. Later ones get null, except view 17, which takes card
        // 6.
        foreach ((int i, CardSmallView view) in shown.GetAllInChildren<CardSmallView>().Index())
            view.RefreshWithMark(ViewControl.GetSmallCardViewData(i == 17 ? cards[6] : cards.ElementAtOrDefault(i * 4)));
        shown.GetInChildren<CardStatInfoView>()!.Refresh(cards[7]);
        shown.GetInChildren<CardThemeInfoView>()!.Refresh(5, 2);
    }

    [Sample("Scenes/InventoryScene")]
    private static void Inventory(SceneObject shown) => OpenInventory(shown, 300);

    /// <summary>
    /// The group is selected before the scene runs, and the object shown must carry an
    /// InventoryView.
    /// </summary>
    internal static InventoryView OpenInventory(SceneObject shown, int cards)
    {
        SampleCards.Open(cards);
        InventoryControl.SelectedGroupCode = CardControl.Map.Values.First().GroupCode;
        SampleScene.Run(new InventoryScene(), shown);
        return shown.Get<InventoryView>()!;
    }

    [Sample("Scenes/CardDetailScene")]
    private static void Stage(SceneObject shown)
    {
        SampleCards.Open(10);
        InventoryControl.CardItem card = InventoryControl.CardMap.Values.First();
        CardDetailView view = shown.Get<CardDetailView>()!;
        // Its set has no stage: the card's own picture stands in for the artist.
        view.Show(card.Card!, card.Grade, _ =>
        {
            view.front.Alpha = 1;
            DeliveredPicture.On(view.card.artist).Show(card.Card!.LargeImagePath);
        });
    }

    [Sample("Custom/Popup_Card_Sell")]
    private static Popup.Params Sell()
    {
        SampleCards.Open(10);
        return new CardSellPopup.Params { cardParam = ViewControl.GetLargeCardViewData(InventoryControl.CardMap.Values.Last()), price = 12_500 };
    }

    [Sample("Custom/Popup_Card_Get")]
    private static Popup.Params Get()
    {
        SampleCards.Open(140);
        // These are blocks of ten, not grades: with 140 cards SampleCards gives each ten in a row
        // the same grade, so block 0 is R, 3 is S and 9 is B, as long as CardMap keeps that order.
        int[] grades = [9, 3, 0, 6, 12, 7, 13, 10, 11, 8];
        // Ten cards fill one page of the popup. Without an iconPath a card face down waits in
        // place of the pack, and Premium only decides the opening sound.
        return new CardGetPopup.Params { cards = [.. grades.Select(static i => InventoryControl.CardMap.Values.ElementAt(i * 10))],
            itemType = CardGetPopup.TYPE.Premium };
    }

    [Sample("Custom/Popup_SelectCard_Artist")]
    private static Popup.Params Choice()
    {
        SampleCards.Open(10);
        // Taken from the whole catalogue, which does not depend on the count of 10 above. A card
        // is chosen beforehand, so the OK button works from the start.
        CardControl.Data[] cards = [.. CardControl.Map.Values.Take(25)];
        return new SelectCardPopup.Params { offer = new(cards, CardGrade.A), chosen = cards[6] };
    }

    [Sample("Custom/Popup_Card_Info")]
    private static void Info(SceneObject shown)
    {
        SampleCards.Open(10);
        InventoryControl.CardItem card = InventoryControl.CardMap.Values.First();
        // Opened here rather than returned as Params, because the callback has to write fixed
        // texts into the popup.
        shown.Get<Popup>()!.Open(new CardInfoPopup.Params
        {
            cardLargeParam = ViewControl.GetLargeCardViewData(card),
            artistData = card.Card!.Artist,
            set = card.Card.Theme!.Name,
            videoOn = true,
            recycle = false,
        }, null, static it =>
        {
            CardInfoPopup popup = (CardInfoPopup)it;
            (popup.birthday.Value, popup.debutDay.Value, popup.debutWork.Value) = ("2003年4月12日", "2021年4月9日", "夕凪ランドリー");
        }, null, false);
    }

    [Sample("Custom/Popup_Ticket")]
    private static Popup.Params Ticket()
    {
        SampleCards.Open(10);
        return new SpecialCardTicketPopup.Params
        {
            message = string.Format(CultureInfo.CurrentCulture, LocaleControl.GetString(21704018), CardGrade.B, 1),
            group = InventoryControl.FindToGroupItem(SampleCards.Group),
            held = 3,
            used = 1,
        };
    }
}
