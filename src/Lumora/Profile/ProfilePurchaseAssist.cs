using System.Collections;
using Cash = Lumora.PaymentCategoryControl.PaymentCash.TYPE;

namespace Lumora;

/// <summary>Sells a profile picture.</summary>
public static class ProfilePurchaseAssist
{
    /// <param name="success">It is the player's now.</param>
    /// <param name="exit">The player has had enough of choosing pictures.</param>
    public delegate void CompleteCallback(bool success, bool exit);

    public static Flow<(bool Success, bool Exit)> Open(int profileCode, CompleteCallback? callback = null)
        => Flow.Run<(bool Success, bool Exit)>(flow => Steps(flow, ProfileControl.Find(profileCode)!), answer => callback?.Invoke(answer.Success, answer.Exit));

    private static IEnumerator Steps(Flow<(bool, bool)> flow, ProfileControl.Data picture)
    {
        Cash currency = picture.Currency;
        int balance = currency == Cash.RhythmPoint ? UserControl.RhythmPoint : UserControl.Diamond;
        string group = GroupControl.Find(picture.GroupCode)?.ProfileGroupName ?? "";
        PopupAnswer purchase = ViewControl.Ask("Custom/Popup_Profile_Purchase", new ProfilePopup.Params
        {
            profilePath = picture.ProfileImagePath,
            artistName = picture.Name,
            groupName = group,
            paymentType = currency,
            price = picture.Price,
            balance = balance,
        });
        yield return purchase;
        if (!purchase.IsOk)
            yield break;

        int code = currency == Cash.RhythmPoint ? ResponseCode.NOT_ENOUGH_RHYTHM_POINT : ResponseCode.NOT_ENOUGH_DIAMOND;
        if (balance >= picture.Price)
            yield return LoadingIndicator.While(Account.buyProfileImage(call => code = call.code, picture.Code));
        if (code != GameControl.Succeeded)
        {
            yield return Refuse(code);
            yield break;
        }

        UserControl.AddOwnProfile(picture.Code);
        if (currency == Cash.RhythmPoint)
            UserControl.DecreaseRhythmPoint(picture.Price);
        else
            UserControl.DecreaseDiamond(picture.Price);
        PopupAnswer complete = ViewControl.Ask("Custom/Popup_Profile_Purchase_Complete", new ProfilePopup.Params
        {
            profilePath = picture.ProfileImagePath,
            artistName = picture.Name,
            groupName = group,
        });
        yield return complete;
        Flow<bool> thanks = new();
        ViewControl.OpenSucceedBuyProfilePopup(() => thanks.End(true));
        yield return thanks;
        flow.End((true, !complete.IsOk));
    }

    /// <summary>Tells why the picture could not be bought. Who is short of something may go and get more.</summary>
    private static Flow<bool> Refuse(int code)
    {
        Flow<bool> notice = new();
        switch (code)
        {
            case ResponseCode.NOT_ENOUGH_DIAMOND:
                ViewControl.OpenDiamondShortagePopup2(it => Visit(it, StorePopup.TYPE.Diamond));
                break;
            case ResponseCode.NOT_ENOUGH_RHYTHM_POINT:
                ViewControl.OpenRhythmPointShortagePopup2(it => Visit(it, StorePopup.TYPE.RhythmPoint));
                break;
            case ResponseCode.NOT_AVAILABLE_PRODUCT:
                ViewControl.OpenItemUpdatePopup(End);
                break;
            default:
                ViewControl.OpenBuyFailedByExceptPopup(End);
                break;
        }
        return notice;

        void End() => notice.End(true);

        void Visit(Popup.Result answer, StorePopup.TYPE page)
        {
            if (answer.isOk)
                StoreAssist.Open(page, End, null, PaymentCategory.MAX, -1);
            else
                End();
        }
    }
}
