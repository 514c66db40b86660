using System.Globalization;
using System.Text.Json;

namespace Lumora;

public static partial class MessageControl
{
    /// <summary>A message as the mailbox shows it.</summary>
    public sealed class Data(Message raw)
    {
        /// <summary>A body with a picture.</summary>
        private sealed record Description(string? image, string? href, string? text);

        private readonly Description body = Read(raw.description);

        public Message Raw => raw;

        public long ObjectID => raw.objectID;

        public MessageType Type => raw.type;

        public string Subject => IsGiftMsg ? Format(70204001, raw.sender) : Words(raw.subject);

        public string Sender => IsManagerSend ? LocaleControl.GetString(70403006) : Format(70605001, raw.sender);

        public string Text => IsGiftMsg ? Format(70203001, ItemName, raw.sender, Words(raw.description)) : Words(body.text ?? "");

        public WWWFile.DownloadPath? Picture => string.IsNullOrEmpty(body.image) ? null
            : AssetPathControl.ToImagePath(body.image, AssetPathControl.PATH_FOLDER_IMAGE_MESSAGE, ObjectID.ToString(CultureInfo.InvariantCulture));

        /// <summary>Opened by a touch on the picture; empty for none.</summary>
        public string Link => body.href ?? "";

        public PaymentCategory Item => raw.provideItem ?? PaymentCategory.NONE;

        /// <summary>What there is to take; null for nothing.</summary>
        public Goods? Gift => raw is { provideItem: { } item, quantity: > 0 and var quantity } ? new(item, quantity) : null;

        /// <summary>What came with it, and how much of it.</summary>
        public string ItemName => Gift is null ? "" : RewardLook.NameOf(Gift, Words(raw.provideItemSub ?? ""));

        /// <summary>There is something to take.</summary>
        public bool IsReceipt => Gift is not null;

        /// <summary>It offers a card, which has to be chosen.</summary>
        public bool IsCardSelect => PaymentCategoryControl.IsCardSelect(Item);

        /// <summary>It needs room for cards.</summary>
        public bool IsCardItem => PaymentCategoryControl.PaymentCard.IsPaymentTypeCardPack(Item) && !IsCardSelect;

        public bool IsMic => Item is PaymentCategory.MIC or PaymentCategory.FREE_MIC;

        /// <summary>Another player sent it.</summary>
        public bool IsGiftMsg => raw.subject == Message.GIFT;

        /// <summary>It holds cards for which there was no room.</summary>
        public bool IsInvenFullMsg => raw.subject == Message.INVENTORY_FULL;

        public bool IsManagerSend => raw.sender is null;

        public bool IsLimited => raw.isLimited;

        public DateTime ExpiredTime => raw.expiredAt.MsToDateTime();

        public bool IsExpired => IsLimited && ExpiredTime <= TimeControl.CurrentTime;

        /// <summary>A text may be the code of one.</summary>
        private static string Words(string text) =>
            text.StartsWith(Message.CODE, StringComparison.Ordinal) && int.TryParse(text[Message.CODE.Length..], CultureInfo.InvariantCulture, out int code)
            ? LocaleControl.GetString(code) : text;

        private static string Format(int code, params object?[] words) => string.Format(CultureInfo.CurrentCulture, LocaleControl.GetString(code), words);

        private static Description Read(string text)
        {
            try
            {
                if (text.StartsWith('{'))
                    return Json.Read<Description>(text)!;
            }
            catch (JsonException)
            {
                // Then it is what somebody wrote.
            }
            return new(null, null, text);
        }
    }
}
