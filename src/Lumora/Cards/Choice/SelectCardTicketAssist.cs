/*
 * Turns tickets into cards along two paths, picked by the kind of ticket. Open looks the ticket up
 * and starts Steps, which turns away a missing or expired one. A ticket for a single card goes
 * through the card chooser, while the other kinds first let the player pick a group and then run
 * Use to confirm, call the server and show what came. On both paths the held count is lowered only
 * after the server has given something.
 */
using System.Collections;
using System.Globalization;

namespace Lumora;

/// <summary>Uses tickets that the player holds: one for a card to choose, others for cards of a group.</summary>
public static class SelectCardTicketAssist
{
    private const int HeldText = 21704003, ArtistMessage = 21704017, GroupMessage = 21704018;

    /// <param name="kind">Such as <see cref="PaymentCategory.SELECT_GROUP"/>.</param>
    /// <param name="code">Which of that kind: 0 to 4 stand for the grades from R down to C.</param>
    /// <returns>Answers whether there are new cards.</returns>
    public static Flow<bool> Open(PaymentCategory kind, int code) => Flow.Run<bool>(flow => Steps(flow, SelectCardControl.Find(kind, code), code));

    private static IEnumerator Steps(Flow<bool> flow, SelectCardControl.Data? ticket, int code)
    {
        // The pattern also fails for null, so below this block the ticket is known to exist.
        if (ticket is not { WithinPeriod: true })
        {
            yield return ViewControl.Ask(PopupCodes.NOT_AVAILABLE);
            yield break;
        }
        if (ticket.Kind == PaymentCategory.SELECT_CARD)
        {
            // The held count goes into a copy of the offer, so the offer that OfferOf returns
            // keeps its own description.
            string held = string.Format(CultureInfo.CurrentCulture, LocaleControl.GetString(HeldText), ticket.Grade,
                UserControl.FindSelectCardCount(ticket.Kind, code));
            Flow<bool> choice = SelectCardAssist.Open(SelectCardControl.OfferOf(code)! with { Description = held },
                (answer, card) => Store.selectItem(answer, ticket.Code, card));
            yield return choice;
            // The count is kept under the code passed to Open, while the server is sent
            // ticket.Code; the two must not be swapped.
            if (choice.Answer)
                UserControl.AddSelectCardCount(ticket.Kind, code, -ticket.Count);
            flow.End(choice.Answer);
            yield break;
        }
        // Cards of the same group collapse into one entry, so each group is offered once.
        HashSet<int> groups = [.. ticket.CardList.Select(static it => it.GroupCode)];
        yield return CoroutineTaskManager.AddTask(SelectCardAssist.ChooseGroup(groups, SelectCardControl.Groups,
            group => Flow.Run<bool>(use => Use(use, ticket, code, group), isUsed =>
        {
            if (isUsed)
                flow.End(true);
        })));
    }

    private static IEnumerator Use(Flow<bool> use, SelectCardControl.Data ticket, int code, int group)
    {
        // Holding 1 where the ticket takes 3 selects the message for too few, whatever the kind;
        // the popup then also disables its OK button.
        int held = (int)UserControl.FindSelectCardCount(ticket.Kind, code);
        int message = held < ticket.Count ? 21704016 : ticket.Kind == PaymentCategory.SELECT_GROUP ? GroupMessage : ArtistMessage;
        PopupAnswer answer = ViewControl.Ask("Custom/Popup_Ticket", new SpecialCardTicketPopup.Params
        {
            message = string.Format(CultureInfo.CurrentCulture, LocaleControl.GetString(message), ticket.Grade, ticket.Count),
            group = InventoryControl.FindToGroupItem(group),
            held = held,
            used = ticket.Count,
        });
        yield return answer;
        if (!answer.IsOk)
            yield break;
        // Null marks failure here: it stays null unless the callback brings a list, and an empty
        // list would still count as success.
        List<RecentProvide>? given = null;
        NetworkHandler call = Store.selectItem((_, list) => given = list, ticket.Code, group);
        yield return LoadingIndicator.While(call);
        if (given is null)
        {
            yield return SelectCardAssist.Refuse(call.code, isTicket: true);
            yield break;
        }
        // Lowered before the rewards are shown, and the flow ends last, so whoever waits goes on
        // only after the show.
        UserControl.AddSelectCardCount(ticket.Kind, code, -ticket.Count);
        yield return RewardRoad.Show(given);
        use.End(true);
    }
}
