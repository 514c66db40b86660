/*
 * Leads the player through sending a product: a letter with name and words, a search for the
 * receiver, a last question, and the purchase itself. Steps runs this as a loop, in which an
 * unusable name or a refused question leads back to the letter. Closing the letter leaves the loop
 * without an order. Once a Purchase has been made the loop isn't repeated, and the flow answers
 * true only when its code is GameControl.Succeeded.
 */
using System.Collections;
using System.Globalization;

namespace Lumora;

/// <summary>Sends a product to another player, at the price that it has for oneself.</summary>
public static class StoreSendAssist
{
    private const int Kind = 61701001, Title = 61702001, Send = 61904001, Back = 61904002, Guide = 61903001, Sent = 62003001, Confirm = 62004001;
    private const int RefusedKind = 61801001, RefusedTitle = 61802001, NobodyFound = 61803001, OwnName = 61803002, Understood = 61804001;

    /// <summary>Points, headphones and packs of cards can be sent.</summary>
    /// <returns>Answers whether it was sent.</returns>
    public static Flow<bool> Open(StoreProduct product) => Flow.Run<bool>(flow => Steps(flow, product));

    private static IEnumerator Steps(Flow<bool> flow, StoreProduct product)
    {
        // Kept outside the loop, so that a letter that opens again still holds what was written.
        string name = "", words = "";
        while (true)
        {
            PopupAnswer letter = ViewControl.Ask("Custom/Popup_Store_Send", new StoreSendPopup.Params { product = product, receiver = name, words = words });
            yield return letter;
            // The answer must hold exactly two texts, in the order of the inputs in
            // StoreSendPopup: the name, then the words. Anything else counts as giving up.
            if (!letter.IsOk || letter.Result.userData is not [string wanted, string written])
                yield break;
            (name, words) = (wanted.Trim(), written);
            User? receiver = null;
            // The player's own name is never looked up, so receiver stays null and the refusal
            // below handles it together with a name nobody has. The comparison heeds case: "Mina"
            // and "mina" are two names here.
            if (name != UserControl.Nickname)
                yield return LoadingIndicator.While(Account.getUserDataWithNickname((_, user) => receiver = user, name));
            if (receiver is null)
            {
                yield return Tell(RefusedKind, RefusedTitle, LocaleControl.GetString(name == UserControl.Nickname ? OwnName : NobodyFound), Understood);
                continue;
            }
            // Empty parts are left out: without words, the question has two lines, the nickname
            // and the guide, and no blank one between them.
            PopupAnswer sure = Tell(Kind, Title,
                string.Join('\n', new[] { receiver.nickname, words, LocaleControl.GetString(Guide) }.Where(static it => it != "")), Send, Back);
            yield return sure;
            if (!sure.IsOk)
                continue;
            // No Question is given, as the player has just confirmed. The refusal for an
            // unavailable product gets its own notice; for other codes Refused returns null.
            Flow<int> purchase = new Purchase
            {
                Prices = product.Prices,
                Call = () => Order(product, receiver.objectID, words),
                Show = _ => Tell(Kind, Title, string.Format(CultureInfo.CurrentCulture, LocaleControl.GetString(Sent), UserControl.Nickname, receiver.nickname,
                    NameOf(product)), Confirm),
                Refused = static code => code == ResponseCode.NOT_AVAILABLE_PRODUCT ? Flow.Of(ViewControl.OpenDisableSendGift) : null,
            }.Make();
            yield return purchase;
            flow.End(purchase.Answer == GameControl.Succeeded);
            yield break;
        }
    }

    /// <summary>
    /// Chooses the request by the type of the product. The exception comes only when the order is
    /// placed, after all questions, so products of other kinds must be kept from Open.
    /// </summary>
    private static NetworkHandler Order(StoreProduct product, long receiver, string words) => product switch
    {
        RhythmPointStoreControl.Data => Store.buyRhythmPoint(null, product.Code, receiver, words),
        HeadphoneStoreControl.Data => Store.buyHeadphone(null, product.Code, receiver, words),
        CardStoreControl.Data => Store.buyCardPack(null, product.Code, receiver, words),
        _ => throw new ArgumentException($"{product.GetType()} cannot be sent"),
    };

    private static string NameOf(StoreProduct product)
    {
        const int Points = 10700119, Headphones = 10700125, Packs = 10700134;
        // Whatever is neither points nor headphones is named as packs, so a new kind needs an arm
        // here as well as in Order.
        int text = product switch { RhythmPointStoreControl.Data => Points, HeadphoneStoreControl.Data => Headphones, _ => Packs };
        // The quantity is grouped the same way in every language: 1200 becomes "1,200".
        return string.Format(CultureInfo.CurrentCulture, LocaleControl.GetString(text), product.Quantity.ToString("#,0", CultureInfo.InvariantCulture));
    }

    /// <summary>
    /// A cancel of 0 means that there is nothing to choose: it selects the layout with one button
    /// and leaves the second text null.
    /// </summary>
    private static PopupAnswer Tell(int kind, int title, string message, int ok, int cancel = 0)
        => ViewControl.Ask(cancel == 0 ? "System/Popup_Notice_1Btn" : "System/Popup_Notice_2Btn", new()
        {
            icon = LocaleControl.GetString(kind),
            title = LocaleControl.GetString(title),
            message = message,
            btnOkText = LocaleControl.GetString(ok),
            btnCancelText = cancel == 0 ? null : LocaleControl.GetString(cancel),
        });
}
