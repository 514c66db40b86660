/*
 * Runs the purchase of one profile picture as a flow. Open looks the picture up and starts Steps,
 * which hands a Purchase its question, its server call and what follows a success, then waits for
 * the outcome. The local variable complete carries the answer of the completion popup from the
 * Show callback back to the end of Steps.
 */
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

    /// <summary>
    /// The code must be in the open catalogue, since Steps reads the entry at once.
    /// </summary>
    public static Flow<(bool Success, bool Exit)> Open(int profileCode, CompleteCallback? callback = null)
        => Flow.Run<(bool Success, bool Exit)>(flow => Steps(flow, ProfileControl.Find(profileCode)!), answer => callback?.Invoke(answer.Success, answer.Exit));

    private static IEnumerator Steps(Flow<(bool, bool)> flow, ProfileControl.Data picture)
    {
        string group = GroupControl.Find(picture.GroupCode)?.ProfileGroupName ?? "";
        // Stays null until Show has asked, so it can only be read after the purchase has been
        // waited for.
        PopupAnswer? complete = null;
        Flow<int> purchase = new Purchase
        {
            Question = new()
            {
                icon = LocaleControl.GetString(ProfilePicture),
                type = StoreBuyPopup.TYPE.Profile,
                productPath = picture.ProfileImagePath,
                name = picture.Name,
                detail = picture.EndAt > 0 ? $"{group}\n{TimeControl.EndTimeFormat(picture.EndAt.MsToDateTime(), false, false)}" : group,
                prices = [new(picture.Currency == Cash.TYPE.RhythmPoint ? PaymentCategory.RHYTHM_POINT : PaymentCategory.DIAMOND, picture.Price)],
            },
            Call = () => Account.buyProfileImage(null, picture.Code),
            Bought = _ => UserControl.AddOwnProfile(picture.Code),
            Show = _ => complete = ViewControl.Ask("Custom/Popup_Profile_Purchase_Complete", new ProfilePopup.Params
            {
                profilePath = picture.ProfileImagePath,
                artistName = picture.Name,
                groupName = group,
            }),
        }.Make();
        yield return purchase;
        // Leaves without flow.End, so success is reported only for a purchase that went through.
        if (purchase.Answer != GameControl.Succeeded)
            yield break;
        yield return Flow.Of(ViewControl.OpenSucceedBuyProfilePopup);
        // Exit is true only if the completion popup was shown and answered with something other
        // than OK.
        flow.End((true, complete is { IsOk: false }));
    }
}
