using System.Collections;

namespace Lumora;

/// <summary>Lets the player choose the card that a present becomes: first its group, then the card.</summary>
public static class SelectGroupAssist
{
    /// <param name="messageID">The message that offers a card.</param>
    /// <param name="isLimited">That message has an end.</param>
    /// <param name="selectCardCode">The ticket: 0 to 4 stand for the grades from R down to C.</param>
    /// <param name="type">Its kind.</param>
    /// <param name="callback">Told whether there is a new card.</param>
    public static void Open_Message(long messageID, bool isLimited, int selectCardCode, PaymentCategory type, Action<bool>? callback)
    {
        if (SelectCardControl.Find(type, selectCardCode) is not { } ticket)
        {
            ViewControl.OpenLocalePopup(PopupCodes.NOT_AVAILABLE, _ => callback?.Invoke(false));
            return;
        }
        InventoryControl.UpdateDisplayGroupList(true);
        CardControl.Data[] offered = [.. CardControl.Map.Values.Where(static it => it.IsSelectCard && it.WithinPeriod)];
        HashSet<int> groups = [.. offered.Select(static it => it.GroupCode)];
        bool isTaken = false;
        GroupList list = new()
        {
            Entries = ChangeGroupAssist.EntriesOf(groups),
            IsListed = it => groups.Contains(it.GroupCode),
            Current = static () => -1,
            Take = code => Flow.Run<bool>(choice => Choose(choice, [.. offered.Where(it => it.GroupCode == code)], ticket.Grade), taken => isTaken = taken),
        };
        ChangeGroupPopup.Params p = new() { icon = LocaleControl.GetString(60405001), title = LocaleControl.GetString(60405002) };
        Flow.Run<bool>(_ => list.Show(p), _ => callback?.Invoke(isTaken));

        IEnumerator Choose(Flow<bool> choice, CardControl.Data[] cards, CardGrade grade)
        {
            SelectCardPopup.Params shown = new() { cards = cards, grade = grade };
            PopupAnswer answer = ViewControl.Ask("Custom/Popup_SelectCard_Artist", shown);
            yield return answer;
            if (!answer.IsOk || shown.chosen is not { } card)
                yield break;
            List<RecentProvide>? given = null;
            yield return LoadingIndicator.While(PostBox.takeAttachmentSelectItem((_, result) => given = result, messageID, card.Code, isLimited));
            if (given is null)
                yield break;
            yield return RewardRoad.Show(given);
            choice.End(true);
        }
    }
}
