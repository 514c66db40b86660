/*
 * Shows packs and sheets of cards, tickets for a choice of cards, and material cards, one popup
 * after another. Each coroutine yields its PopupAnswer and reads the result only afterwards, since
 * the player has not answered before. What the player decides travels on through shared state:
 * isRefused and ticketsToUse of the Param, and the static isUsing.
 */
using System.Collections;

namespace Lumora;

// Cards, and what becomes cards.
public static partial class ProvideControl
{
    /// <summary>The first pack of all is equipped before it is opened.</summary>
    private const string TutorialTag = "tutorialNormalCardPack30";

    /// <summary>Tickets have codes up to this one.</summary>
    private const int LastTicket = 15;

    /// <summary>Packs come first, each in an order that nobody knows, and then what is shown all together.</summary>
    private static IEnumerator OpenCard(Provide given, Param info, string tag)
    {
        // The tag only has to contain the text, so a longer tag around it counts too.
        bool isEquipped = tag.Contains(TutorialTag);
        foreach (CardRaw pack in given.CardPack)
        {
            if (isEquipped)
                yield return Equip(pack);
            InventoryControl.CardItem[] cards = [.. pack.CardItems];
            // Only the copy is shuffled; the pack keeps its order, and that is what Equip gets.
            Engine.Random.Shuffle(cards);
            PopupAnswer answer = Reveal(info, pack with { CardItems = cards }, isEquipped);
            yield return answer;
            // One refused pack is enough: later packs cannot set this back to false.
            info.isRefused |= answer.Result is CardGetPopup.Result { isRefused: true };
            if (!isEquipped && IsToEquip(answer))
                yield return Equip(pack);
        }
        // Copied into one list, so normal sheets come before premium and special ones.
        foreach (CardRaw sheet in (IEnumerable<CardRaw>)[.. given.NormalCardSheet, .. given.PremiumCardSheet, .. given.SpecialCardSheet])
        {
            PopupAnswer answer = Reveal(info, sheet, isEquipped: false);
            yield return answer;
            if (IsToEquip(answer))
                yield return Equip(sheet);
        }
        if (MessageControl.IsNewInventoryFullMessage)
            yield return ShowInventoryFull();
        Flow<bool> grades = Flow.Of(done => ViewControl.OpenCardBookGradeupPopup(done, info.gradeUp));
        // The popup may have reported before this point; then there is nothing to wait for.
        if (!grades.IsDone)
            yield return grades;
    }

    private static PopupAnswer Reveal(Param info, CardRaw raw, bool isEquipped)
    {
        // All members of a group come together.
        bool isGroup = raw.PaymentCat == PaymentCategory.SELECT_GROUP_CARD_SELECTED,
            isPremium = isGroup || PaymentCategoryControl.PaymentCard.IsPaymentTypePremiumCardPack(raw.PaymentCat);
        // Cards out of a sheet bring no iconPath. A group then still takes the fixed pack image
        // and counts as premium, even if that image is not found; other cards without a path are
        // shown as TYPE.One.
        WWWFile.DownloadPath? pack = isGroup ? ExtraResourceControl.FindPath(ProjectInfo.SelectGroupCardPackImage.SELECT_GROUP_CARD_PACK) : raw.iconPath;
        return ViewControl.Ask("Custom/Popup_Card_Get", new CardGetPopup.Params
        {
            icon = raw.iconPath is null ? info.icon : Text(isPremium ? 120101003 : 120101002),
            title = info.title,
            message = info.message,
            cards = raw.CardItems,
            iconPath = pack,
            itemType = pack is null && !isGroup ? CardGetPopup.TYPE.One : isPremium ? CardGetPopup.TYPE.Premium : CardGetPopup.TYPE.Normal,
            btnCancelText = info.refusal,
            preEquip = isEquipped,
            isChosen = raw.PaymentCat is PaymentCategory.SELECT_CARD_SELECTED or PaymentCategory.LIMITED_CARD_SELECT_USE,
        });
    }

    private static bool IsToEquip(PopupAnswer answer) => answer.Result is CardGetPopup.Result { isEquip: true };

    private static Flow<bool> Equip(CardRaw raw) => Flow.Of(done => InventoryControl.AutoEquipCard(raw.CardItems, done));

    private static IEnumerator OpenSelectCards(Provide given, Param info)
    {
        // A ticket with a code outside 0 to 15, or with a count below 1, gets no popup.
        foreach (ConsumableItemCount ticket in given.SelectCardSheet.Where(static it => it is { code: >= 0 and <= LastTicket, count: > 0 }))
        {
            PopupAnswer answer = AskToUse(info, RewardPopup.TYPE.SelectCard, (int)ticket.count, it =>
            {
                it.title = Text(ticket.paymentCategory switch
                {
                    PaymentCategory.SELECT_ARTIST => 186002011,
                    PaymentCategory.SELECT_GROUP => 186002012,
                    _ => 186002010,
                }, SelectCardControl.GradeOf(ticket.code));
                it.itemPath = SelectCardControl.Find(ticket.paymentCategory, ticket.code)?.ProductImagePath;
            });
            yield return answer;
            // Stays true once a bought ticket was accepted, whatever is answered to the later
            // ones.
            isUsing |= info.isStore && answer.IsOk;
            // Outside the store the use button appears only if this list exists, so an accepted
            // ticket is collected there for the caller.
            if (answer.IsOk)
                info.ticketsToUse?.Add(ticket);
        }
    }

    private static IEnumerator OpenMaterialCard(Provide given, Param info)
    {
        if (info.isSeen || given.MaterialCardSheet is not [_, ..] materials)
            yield break;
        // The number counts copies and the pictures count kinds: 3 of one card and 2 of another
        // show 5 with two pictures.
        PopupAnswer answer = AskToUse(info, RewardPopup.TYPE.MaterialCard, materials.Sum(static it => it.Count),
            it => it.pictures = [.. materials.Select(static one => one.Card.Card?.LargeImagePath)]);
        yield return answer;
        if (info.isStore && answer.IsOk)
            yield return GoToInventory(isForUpgrade: true);
    }
}
