/*
 * Supplies made-up messages to two samples: List puts them all into MessageControl, Contents wraps
 * the first for the popup of a single message.
 */
namespace Lumora;

internal static class MailboxSamples
{
    private static Message[] Messages
    {
        get
        {
            // Read at each access, so the expiry times lie ahead of the clock whenever a sample is
            // opened. The 11_520_000 ms are 3.2 hours, under the one day at which MessageItem
            // changes colour; 560_000_000 ms are about 6.5 days.
            long now = TimeControl.CurrentTime.DateTimeToUnixTimeMs();
            return
            [
                new() { objectID = 9, type = MessageType.EVENT, subject = "ログイン7日目の贈り物",
                    description = "7日続けてのログイン、ありがとうございます。\n"
                        + "ステージに立つ毎日に、小さな光を贈ります。\n明日からも、いっしょに輝きましょう。",
                    provideItem = PaymentCategory.FREE_DIAMOND, quantity = 50, isLimited = true, expiredAt = now + 560_000_000 },
                new() { objectID = 8, type = MessageType.GIFT, subject = Message.GIFT, sender = "そらまめ",
                    description = "またいっしょに歌おうね",
                    provideItem = PaymentCategory.RHYTHM_POINT, quantity = 8000, isLimited = true, expiredAt = now + 11_520_000 },
                new() { objectID = 7, type = MessageType.CARD, subject = "好きなSカードを1枚", provideItem = PaymentCategory.SELECT_CARD, quantity = 1,
                    provideItemSub = "S", isLimited = true, expiredAt = now + 1_130_000_000 },
                new() { objectID = 6, type = MessageType.NOTICE, subject = "メンテナンス終了のお知らせ",
                    description = "ご協力ありがとうございました。" },
                new() { objectID = 5, type = MessageType.CARD, subject = Message.INVENTORY_FULL, description = "Locale@2",
                    provideItem = PaymentCategory.CARD_PACK_PREMIUM_10, quantity = 10 },
            ];
        }
    }

    /// <summary>
    /// Goes through the same Take as the server's answer, so it replaces Map and postpones the next
    /// unforced fetch by RefreshTime.
    /// </summary>
    [Sample("Custom/Popup_Message_List")]
    private static void List() => MessageControl.Take([.. Messages]);

    /// <summary>
    /// Depends on the order above: the first message has a gift and a time limit, so the popup
    /// shows its present, countdown and OK button.
    /// </summary>
    [Sample("Custom/Popup_Message_Contents")]
    private static Popup.Params Contents() => new MessageContentsPopup.Params { shown = new(Messages[0]) };
}
