using System.Collections;
using Cash = Lumora.PaymentCategoryControl.PaymentCash;

namespace Lumora;

/// <summary>Sells a profile picture.</summary>
public static class ProfilePurchaseAssist
{
    private const int ProfilePicture = 40504004;

    /// <param name="success">It is the player's now.</param>
    /// <param name="exit">The player has had enough of choosing pictures.</param>
    public delegate void CompleteCallback(bool success, bool exit);

    public static Flow<(bool Success, bool Exit)> Open(int profileCode, CompleteCallback? callback = null)
        => Flow.Run<(bool Success, bool Exit)>(flow => Steps(flow, ProfileControl.Find(profileCode)!), answer => callback?.Invoke(answer.Success, answer.Exit));

    private static IEnumerator Steps(Flow<(bool, bool)> flow, ProfileControl.Data picture)
    {
        string group = GroupControl.Find(picture.GroupCode)?.ProfileGroupName ?? "";
        StoreBuyPopup.Params question = new()
        {
            icon = LocaleControl.GetString(ProfilePicture),
            type = StoreBuyPopup.TYPE.Profile,
            productPath = picture.ProfileImagePath,
            name = picture.Name,
            detail = group,
            prices = [new(picture.Currency == Cash.TYPE.RhythmPoint ? PaymentCategory.RHYTHM_POINT : PaymentCategory.DIAMOND, picture.Price)],
        };
        PopupAnswer purchase = ViewControl.OpenStoreBuyPopup(question);
        yield return purchase;
        if (!purchase.IsOk)
            yield break;
        if (question.IsPayShortage)
        {
            yield return StoreAssist.GetMore(picture.Currency);
            yield break;
        }

        NetworkHandler call = Account.buyProfileImage(null, picture.Code);
        yield return LoadingIndicator.While(call);
        Flow<bool> notice = new();
        if (!call.isSucceed)
        {
            if (call.code == ResponseCode.NOT_AVAILABLE_PRODUCT)
                ViewControl.OpenItemUpdatePopup(() => notice.End(true));
            else
                ViewControl.OpenBuyFailedByExceptPopup(() => notice.End(true));
            yield return notice;
            yield break;
        }

        UserControl.AddOwnProfile(picture.Code);
        Cash.DecreaseCash(picture.Currency, picture.Price);
        PopupAnswer complete = ViewControl.Ask("Custom/Popup_Profile_Purchase_Complete", new ProfilePopup.Params
        {
            profilePath = picture.ProfileImagePath,
            artistName = picture.Name,
            groupName = group,
        });
        yield return complete;
        ViewControl.OpenSucceedBuyProfilePopup(() => notice.End(true));
        yield return notice;
        flow.End((true, !complete.IsOk));
    }
}
