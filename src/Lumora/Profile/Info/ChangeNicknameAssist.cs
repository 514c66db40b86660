/*
 * Runs the change of name from input to server. Steps opens the input popup and waits for it; each
 * OK there starts Take, which checks the name, asks for confirmation, looks at the price and only
 * then sends the change. The input popup stays open through all of this and is confirmed by Take
 * alone, so the flow answers true only after the server has accepted the name.
 */
using System.Collections;
using System.Globalization;

namespace Lumora;

/// <summary>Gives the player another name, for a ticket or for diamonds.</summary>
public static class ChangeNicknameAssist
{
    private const int ForTicket = 41303002, ForDiamonds = 41303003;

    /// <summary>
    /// Read anew at each use, so texts and price check follow the present number of tickets.
    /// </summary>
    private static bool HasTicket => UserControl.NicknameChanger > 0;

    /// <param name="callback">Told whether there is a new name.</param>
    public static Flow<bool> Open(Action<bool>? callback = null) => Flow.Run(Steps, callback);

    private static IEnumerator Steps(Flow<bool> flow)
    {
        InputPopup.Params p = NicknameInput.AskOwn(static popup =>
        {
            // The answer false keeps the input open while Take runs.
            popup.StepAside(Take(popup));
            return false;
        });
        p.icon = LocaleControl.GetString(41201001);
        p.title = LocaleControl.GetString(41202001);
        p.message = LocaleControl.GetString(41203001);
        p.btnOkText = LocaleControl.GetString(HasTicket ? 41204001 : 41204003);
        p.btnCancelText = LocaleControl.GetString(41204002);
        // Only the placeholder is replaced; the other settings of the first field stay as AskOwn
        // made them, so AskOwn must supply at least one.
        p.defaultInputValues = [p.defaultInputValues![0] with { placeHolder = UserControl.Nickname }];
        PopupAnswer entry = ViewControl.Ask("System/Popup_Input_2Btn", p);
        yield return entry;
        flow.End(entry.IsOk);
    }

    /// <summary>Asks the server first, so that nobody confirms a price for a name that cannot be had.</summary>
    private static IEnumerator Take(InputPopup entry)
    {
        // Read once, so that the name checked, confirmed and sent is the same.
        string nickname = entry.InputString;
        Flow<int> check = Flow.Of<int>(done => UserControl.ValidNickname(nickname, done));
        yield return LoadingIndicator.While(check);
        int code = check.Answer;
        if (code == GameControl.Succeeded)
        {
            PopupAnswer sure = ViewControl.Ask("System/Popup_Confirm_2Btn", Confirm(nickname));
            yield return sure;
            // Declining leads back to the input with the name still in it.
            if (!sure.IsOk)
                yield break;
            // A ticket makes the diamonds irrelevant. Without one, at a cost of 50, a player with
            // 49 is sent to get more and one with 50 goes on.
            if (!HasTicket && UserControl.Diamond < UserControl.NicknameChangeDiamondCost)
            {
                yield return StoreAssist.GetMore(PaymentCategoryControl.PaymentCash.TYPE.Diamond, ViewControl.OpenDiamondShortagePopup);
                yield break;
            }
            Flow<int> change = Flow.Of<int>(done => UserControl.ChangeNickname(nickname, done));
            yield return LoadingIndicator.While(change);
            // Replaces the result of the check, so that a refusal at either step is handled below.
            code = change.Answer;
        }
        if (code == GameControl.Succeeded)
        {
            entry.OnOk();
            yield break;
        }
        // Reached only after a failed request; the input is emptied for another name.
        entry.InputString = "";
        if (code is ResponseCode.BAD_NICKNAME or ResponseCode.DUPLICATE_NICKNAME)
            yield return NicknameInput.Refuse(code, nickname);
        else
            ApiExceptControl.Except(0, null);
    }

    private static Popup.Params Confirm(string nickname)
    {
        Popup.Params p = ViewControl.Texts(41301001, 41302001, 0, HasTicket ? 41304001 : 41304003, 41304002);
        p.messageList =
        [
            LocaleControl.GetString(41303001),
            nickname,
            HasTicket ? LocaleControl.GetString(ForTicket)
                : string.Format(CultureInfo.CurrentCulture, LocaleControl.GetString(ForDiamonds), UserControl.NicknameChangeDiamondCost),
        ];
        return p;
    }
}
